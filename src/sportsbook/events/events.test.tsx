import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Profiler } from "react";
import { View } from "react-native";
import { aMarket, anEvent } from "../../../local-backend/world/sportsbook/records.ts";
import { RememberedRow, type RowMemory } from "../../design/disclosure/rowMemory";
import { queryClient } from "../../foundation/rest/queryClient";
import { readTexts } from "../../foundation/testing/readTexts";
import { inApp } from "../../frame/renderInApp";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { useMarketCacheStore } from "../markets/marketCache";
import * as optionNames from "../markets/names";
import type { SbkMarket } from "../markets/records";
import { EventCard } from "./EventCard";
import { EventInfo } from "./EventInfo";
import { LeagueMarketEventCard } from "./LeagueMarketEventCard";
import { MarketLayouts } from "./MarketLayouts";

const mockNavigate = jest.fn();
jest.mock("@react-navigation/native", () => ({
  ...jest.requireActual("@react-navigation/native"),
  useNavigation: () => ({ navigate: mockNavigate }),
}));

const wrapper = inApp();

afterEach(() => queryClient.clear());

const football = { id: "233", name: "American Football" };
const baseball = { id: "234", name: "Baseball" };
const secondPeriod = { period_name: "SECOND_PERIOD" };
const drive = {
  period_name: "PERIOD_2",
  sport_specific: { down: 2, yards_remaining_for_drive: 20, yardline: 20, ball_possession: "HOME" },
};
const inning = { sport_specific: { current_inning: 7, inning_details: { 7: { outs: 2, status: "TOP" } } } };

type Texts = string[];

test.each<[game: string, status: string, changes: Partial<SbkEvent>, row: Texts, card: Texts]>([
  [
    "live basketball",
    "LIVE",
    { event_details: secondPeriod },
    ["2nd", "Bulls", "0", "Kings", "3"],
    ["2nd", "CHI", "0", "SAC", "3"],
  ],
  [
    "live football",
    "LIVE",
    { sport: football, event_details: drive },
    ["2nd • 2nd & 20, SAC 20", "Bulls", "0", "Kings", "3"],
    ["2nd", "CHI", "0", "SAC", "3"],
  ],
  [
    "live baseball",
    "LIVE",
    { sport: baseball, event_details: inning },
    ["Top 7, 2 Outs", "Bulls", "0", "Kings", "3"],
    ["Top 7, 2 Outs", "CHI", "0", "SAC", "3"],
  ],
  [
    "a finished game",
    "FINISHED",
    { event_details: secondPeriod },
    ["Final", "Bulls", "0", "Kings", "3"],
    ["Final", "CHI", "0", "SAC", "3"],
  ],
  [
    "a game that hasn't started",
    "NOTSTARTED",
    { start_time: new Date(2001, 4, 9, 19, 5).getTime() },
    ["5/09, 7:05 PM", "Bulls", "Kings"],
    ["5/09, 7:05 PM", "CHI", "2.50x", "SAC", "1.50x"],
  ],
])("the row and the card of %s", async (game, status, changes, row, card) => {
  const id = game;
  const odds = { away_team_winner_odds: 2.5, home_team_winner_odds: 1.5 };
  const event = anEvent({ ...odds, ...changes, id });
  const liveDetails = { ...event.event_details, id, status, away_score: 0, home_score: 3 };
  // `event` was fetched earlier, and says that the game hasn't started.
  await act(async () => useEventDetailsCache.setState({ eventDetails: { [id]: liveDetails } }));
  const { rerender } = await render(<EventInfo event={event} testID="0" />, { wrapper });
  expect(readTexts()).toEqual(row);
  await rerender(<EventCard event={event} testID="0" />);
  expect(readTexts()).toEqual(card);
});

test("a press opens the event, and passes on whether it has same-game combinations in the user's US state", async () => {
  for (const sgp_enabled of [true, false]) {
    const jurisdictionSettings = { products: [{ uid: "betting", settings: { sgp_enabled } }] } as never;
    await act(async () => useJurisdictionStore.setState({ jurisdictionSettings }));
    await render(<EventInfo event={anEvent({ league: undefined })} testID="0" />, { wrapper });
    await fireEvent.press(screen.getByRole("button"));
    expect(mockNavigate).toHaveBeenLastCalledWith("EventDetails", { eventId: "100", isSgpEnabled: sgp_enabled });
  }
});

const twelveOptionIds = Array.from({ length: 12 }, (_, index) => `${index}`);
const marketOf = (id: string, team_id?: string) =>
  aMarket(
    { id, is_main_line: id === "10", market_type: { code: "POINT_BANDS", params: { team_id } } },
    twelveOptionIds,
  );

test.each<
  [
    what: string,
    layout: string,
    markets: SbkMarket[],
    options: number,
    viewMoreButtons: number,
    optionsAfterPress: number,
  ]
>([
  ["one line", "split_standard", [marketOf("10")], 10, 1, 12],
  // The first button opens a sheet with the other line. The second one, which the test presses, adds the last two options.
  ["two lines", "split_standard", [marketOf("9"), marketOf("10")], 10, 2, 12],
  ["one line", "stacked_standard", [marketOf("10")], 12, 0, 12],
  // This layout leaves out market 11, which belongs to no team. It has no button for more than ten options.
  ["one team", "multi_split_standard", [marketOf("10", anEvent().home_team.id), marketOf("11")], 10, 0, 10],
])(
  'a market with %s in the layout %s, before and after a press on "View more"',
  async (_, layout, markets, options, viewMoreButtons, optionsAfterPress) => {
    await render(<MarketLayouts event={anEvent()} markets={markets} layout={layout} />, { wrapper });
    const countOptions = () => screen.getAllByTestId(/^odds-10-/).length;
    const buttons = screen.queryAllByRole("button", { name: "View more" });
    expect(countOptions()).toBe(options);
    expect(buttons).toHaveLength(viewMoreButtons);
    const last = buttons.at(-1);
    if (last) await fireEvent.press(last);
    expect(countOptions()).toBe(optionsAfterPress);
  },
);

test("an event's row in a league's list shows all options only for the market type for which the user asked", async () => {
  const memory: RowMemory = new Map();
  const getRow = (code: string) => (
    <RememberedRow row="100" memory={memory}>
      <LeagueMarketEventCard
        event={anEvent()}
        markets={[aMarket({ id: code, market_type: { code } }, twelveOptionIds)]}
        testID="0"
      />
    </RememberedRow>
  );
  const countOptions = () => screen.getAllByTestId(/^odds-/).length;
  const { rerender } = await render(getRow("POINT_MARGIN"), { wrapper });
  await fireEvent.press(screen.getByRole("button", { name: "View more" }));
  expect(countOptions()).toBe(12);
  await rerender(getRow("POINT_BANDS"));
  expect(countOptions()).toBe(10);
  await rerender(getRow("POINT_MARGIN"));
  expect(countOptions()).toBe(12);
});

test("a price change only rerenders its own event, and no names", async () => {
  jest.useFakeTimers();
  const renderedIds: string[] = [];
  const cards = ["10", "11"].map((id) => (
    <Profiler key={id} id={id} onRender={() => renderedIds.push(id)}>
      <LeagueMarketEventCard event={anEvent({ id })} markets={[marketOf(id)]} testID={id} />
    </Profiler>
  ));
  const nameHook = jest.spyOn(optionNames, "useOptionName");
  await render(<View>{cards}</View>, { wrapper });
  // Each of the two cards shows ten options.
  expect(nameHook).toHaveBeenCalledTimes(20);
  renderedIds.length = 0;
  const push = { id: "11-0", odds: 3, status: "OPENED", marketId: "11", isMainLine: false, published: true } as const;
  await act(async () => useMarketCacheStore.getState().actions.handleOddsUpdate([push]));
  expect(screen.getByTestId("odds-11-0")).toHaveTextContent("3.00x");
  expect(renderedIds).toEqual(["11"]);
  expect(nameHook).toHaveBeenCalledTimes(20);
  jest.useRealTimers();
});
