import { act, fireEvent, renderHook, screen } from "@testing-library/react-native";
import { aMarket, aMarketGroup, anEvent } from "../../../local-backend/world/sportsbook/records.ts";
import { RememberedRow, type RowMemory } from "../../design/disclosure/rowMemory";
import * as subscriptions from "../../foundation/realtime/subscriptions";
import { renderInApp } from "../../frame/renderInApp";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { useMarketCacheStore } from "../markets/marketCache";
import type { SbkMarket } from "../markets/records";
import { MicroMarketAccordion } from "./MicroMarketAccordion";
import { useMicroMarketCacheStore, useSubscribeLeagueNewMarket } from "./microMarketCache";

const { clearCache, handleNewMarket, populate } = useMicroMarketCacheStore.getState().actions;
const { takeTimestamp } = useMarketCacheStore.getState().actions;

beforeEach(() => {
  jest.useFakeTimers();
  clearCache();
  useSbkBetSlipStore.getState().actions.removeSelection("2-BALL");
});
afterEach(() => jest.useRealTimers());

const pitcher_player = { id: "1", first_name: "Alex", last_name: "Smith" };
const pitch = (pitch_index: number, changes: Partial<SbkMarket> = {}, team_id?: string) =>
  aMarket(
    {
      id: `${pitch_index}`,
      market_type: { code: "PITCH_RESULT", params: { plate_appearance: 3, pitch_index, pitcher_player, team_id } },
      layout: "stacked_standard",
      is_micro_market: true,
      ...changes,
    },
    ["BALL", "STRIKE"],
  );

/** Returns texts like "100-PITCH_RESULT: 2", a row's id and the id of its market. */
const getShownMarkets = () => {
  const { markets, marketOrder } = useMicroMarketCacheStore.getState();
  return marketOrder["100-pitch_by_pitch"]?.map((id) => `${id}: ${markets[id]?.id}`);
};

test.each<[choice: string, markets: SbkMarket[], shownMarkets: string[]]>([
  ["the first one that is offered", [pitch(1, { published: false }), pitch(2), pitch(3)], ["100-PITCH_RESULT: 2"]],
  [
    "the last if none is offered",
    [pitch(1, { published: false }), pitch(2, { published: false })],
    ["100-PITCH_RESULT: 2"],
  ],
  ["one for each team", [pitch(1, {}, "1"), pitch(2, {}, "2")], ["100-PITCH_RESULT-1: 1", "100-PITCH_RESULT-2: 2"]],
])("of several markets in a response, a row shows %s", (_, markets, shownMarkets) => {
  populate([aMarketGroup(...markets)], "100", "pitch_by_pitch");
  expect(getShownMarkets()).toEqual(shownMarkets);
});

test("a response that is older than a pushed market doesn't bring back the previous pitch", () => {
  const sentAt = takeTimestamp();
  handleNewMarket(pitch(2), "pitch_by_pitch");
  handleNewMarket(pitch(7, {}, "1"), "pitch_by_pitch");
  populate([aMarketGroup(pitch(1))], "100", "pitch_by_pitch", sentAt);
  expect(getShownMarkets()).toEqual(["100-PITCH_RESULT: 2", "100-PITCH_RESULT-1: 7"]);
  // A newer response replaces all rows, also those that were pushed.
  populate([aMarketGroup(pitch(3))], "100", "pitch_by_pitch");
  expect(getShownMarkets()).toEqual(["100-PITCH_RESULT: 3"]);
});

test("a malformed pushed market is ignored", async () => {
  let push = (_: unknown) => {};
  jest
    .spyOn(subscriptions, "useSubscribePublic")
    .mockImplementation((_channel, _channelParams, _messageType, onMessage) => {
      push = onMessage;
    });
  await renderHook(() => useSubscribeLeagueNewMarket("5", "7", /* enabled */ true));
  for (const message of [null, { ...pitch(1), market_type: null }, pitch(2)]) push(message);
  expect(Object.keys(useMicroMarketCacheStore.getState().markets)).toEqual(["100-PITCH_RESULT"]);
  jest.restoreAllMocks();
});

test.each(["stacked_standard", "split_standard"])(
  "a tap never selects a pitch that the user hasn't seen yet: %s",
  async (layout) => {
    const memory: RowMemory = new Map();
    const event = anEvent({ sport: { id: "234", name: "Baseball" } });
    const openPitch = (index: number) => act(async () => handleNewMarket(pitch(index, { layout }), "pitch_by_pitch"));
    const wait = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
    const getBallButton = () => screen.getByRole("button", { name: /Ball/ });
    const getSelectedIds = () => useSbkBetSlipStore.getState().selectionOrder;
    await openPitch(1);
    await renderInApp(
      <RememberedRow row="pitch" memory={memory}>
        <MicroMarketAccordion microMarketId="100-PITCH_RESULT" event={event} isExpanded />
      </RememberedRow>,
    );
    await wait(1000);

    // The next pitch opens during the first tap, and just before the second one.
    await fireEvent(getBallButton(), "pressIn");
    await openPitch(2);
    await fireEvent.press(getBallButton());
    expect(getSelectedIds()).toEqual([]);
    await fireEvent(getBallButton(), "pressIn");
    await fireEvent.press(getBallButton());
    expect(getSelectedIds()).toEqual([]);

    await wait(300);
    expect(screen.getByText("2nd")).toBeOnTheScreen();
    expect(screen.getByText("A. Smith")).toBeOnTheScreen();
    await fireEvent(getBallButton(), "pressIn");
    await fireEvent.press(getBallButton());
    expect(getSelectedIds()).toEqual(["2-BALL"]);
  },
);
