import { screen, userEvent } from "@testing-library/react-native";
import type { ReactElement } from "react";
import { anEvent } from "../../../local-backend/world/sportsbook/records.ts";
import { renderInApp } from "../../frame/renderInApp";
import { MarketEducationalTouchpoint } from "./MarketEducationalTouchpoint";

const showInfoSheet = jest.fn();
const renderWithAlerts = (element: ReactElement) => renderInApp(element, { alerts: { showInfoSheet } });

test.each<[sport: string, code: string, selections: number | undefined, title: string, explanation: RegExp]>([
  ["Basketball", "POINT_HANDICAP", 2, "Spread", /at \+6\.5: .*lose by 6 or fewer.*-7 or \+7.* refunded/],
  ["Ice Hockey", "GOAL_HANDICAP", undefined, "Spread", /refunded/],
  [
    "American Football",
    "POINT_HANDICAP",
    3,
    "Spread (tie incl.)",
    /3 options.*at \+6: .*by 5 or fewer.*by exactly 6 points/,
  ],
  ["Basketball", "HALF_POINT_HANDICAP", 3, "Spread - 2H", /lead by 4 or more at halftime.*trail by 3 or fewer/],
  ["Baseball", "PERIOD_RUN_HANDICAP", 2, "Spread - 2nd inning", /one inning of.*Los Angeles 2nd Inning at -3\.5/],
  ["Ice Hockey", "PERIOD_GOAL_HANDICAP", 2, "Spread - 2nd period", /Chicago 2nd Period at \+3\.5/],
  ["Basketball", "PERIOD_POINT_HANDICAP", 2, "Spread - 2Q", /Chicago 2nd Quarter at \+3\.5/],
])(
  "the info button explains the bet: %s, %s with %s selections",
  async (sport, code, selections, title, explanation) => {
    const marketType = { code, params: { selections, half: 2, period: 2 } };
    await renderWithAlerts(
      <MarketEducationalTouchpoint marketType={marketType} event={anEvent({ sport: { id: "", name: sport } })} />,
    );
    await userEvent.press(screen.getByRole("button", { name: `More info: ${title}` }));
    const infoSheet = showInfoSheet.mock.lastCall[0];
    expect(infoSheet).toMatchObject({ title, buttonLabel: "Got It" });
    await renderWithAlerts(infoSheet.description);
    expect(screen.root).toHaveTextContent(explanation);
  },
);

test.each(["RESULT", "HALF_POINT_HANDICAP_TIE", "POINT_HANDICAP_EXC_OT"])(
  "the market %s has no info button",
  async (code) => {
    await renderWithAlerts(<MarketEducationalTouchpoint marketType={{ code }} event={anEvent()} />);
    expect(screen.queryByRole("button")).toBeNull();
  },
);
