import { render, renderHook, screen } from "@testing-library/react-native";
import { anEvent, aTeam } from "../../../local-backend/world/sportsbook/records.ts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { useFormatEventHeader } from "./EventStatus";
import { getHudHeight } from "./heights";
import { EventHudDetails } from "./matchUp/EventHudDetails";
import { getTeamColors } from "./teams";

const football = { id: "233", name: "American Football" };
const baseball = { id: "234", name: "Baseball" };
const basketball = { id: "235", name: "Basketball" };

test.each([
  ["LIVE", basketball, true, false, false, 96],
  ["LIVE", basketball, true, true, false, 200],
  ["NOTSTARTED", football, true, false, true, 188],
  ["LIVE", football, true, false, false, 116],
  ["LIVE", baseball, true, true, true, 312],
  ["LIVE", baseball, false, true, false, 104],
  ["FINISHED", football, false, false, true, 196],
])(
  "the header of a game with %s, %j, primary %s, scores %s, notice %s is %s points high",
  (eventStatus, sport, isPrimaryHud, hasScores, showSgcInfo, height) => {
    expect(getHudHeight({ eventStatus, sport, isPrimaryHud, hasScores, showSgcInfo })).toBe(height);
  },
);

test("both teams show their colours and logos, or neither does", () => {
  const full = aTeam("SAC");
  const colorsOf = (changes: object) => {
    const found = getTeamColors({ home_team: full, away_team: { ...full, ...changes } });
    return [found.homePrimary, found.awaySecondary, found.shouldShowFallbackLogo];
  };
  expect(colorsOf({})).toEqual(["#5a2b81", "#63727a", false]);
  expect(colorsOf({ logo_url: "" })).toEqual(["#5a2b81", "#63727a", true]);
  expect(colorsOf({ secondary_color: "" })).toEqual(["#6D707C", "#101114", true]);
});

const sport_specific = {
  down: 2,
  yards_remaining_for_drive: 20,
  yardline: 20,
  ball_possession: "AWAY",
  current_inning: 7,
  inning_details: { 7: { outs: 2, status: "TOP" } },
  pitch_count: { balls: 1, strikes: 1 },
};

const scored = "CHI 0 @ SAC 3CHI03";

test.each<[what: string, changes: Partial<SbkEvent>, text: string]>([
  ["not started", { start_time: new Date(2001, 4, 9, 19, 5).getTime() }, "CHI @ SACCHI@5/09, 7:05 PMSAC"],
  ["football", { status: "LIVE", sport: football }, `${scored}2nd2nd & 20, CHI 20SAC`],
  ["baseball", { status: "LIVE", sport: baseball }, `${scored}Top 7BSOSAC`],
  ["finished", { status: "FINISHED", sport: football }, `${scored}FinalSAC`],
])("the header's text for a game: %s", async (_, changes, text) => {
  const globalSettings = { featureFlags: { baseball_bso_enabled: { enabled: true } } };
  useJurisdictionStore.setState({ jurisdictionSettings: { globalSettings } as never });
  const event_details = { away_score: 0, home_score: 3, period_name: "PERIOD_2", sport_specific };
  await render(<EventHudDetails event={anEvent({ event_details, ...changes })} />);
  expect(screen.root).toHaveTextContent(text);
  expect(screen.queryAllByTestId(/possession/)).toHaveLength(text.includes("2nd") ? 1 : 0);
  expect(screen.queryAllByLabelText(/^(B 1|S 1|O 2)$/)).toHaveLength(text.includes("BSO") ? 3 : 0);
});

test.each<[changes: Partial<SbkEvent>, text: string]>([
  [
    { status: "LIVE", event_details: { away_score: 0, home_score: 3, period_name: "HALF_TIME" } },
    "CHI 0 @ SAC 3 • Halftime",
  ],
  [{ status: "LIVE", start_time: new Date(2001, 4, 9, 19, 5).getTime() }, "CHI @ SAC • 5/09, 7:05 PM"],
  [{ start_time: Number.NaN }, "CHI @ SAC"],
])("the title of %j is %s", async (changes, text) => {
  const { result } = await renderHook(() => useFormatEventHeader(anEvent(changes)));
  expect(result.current).toBe(text);
});
