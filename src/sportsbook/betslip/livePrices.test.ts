import { queryClient } from "../../foundation/rest/queryClient";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
import { useMarketCacheStore } from "../markets/marketCache";
import { useSbkBetSlipStore } from "./betSlipStore";
import { SubmitBetError } from "./errors";
import { aSlip, withStake } from "./fixtures";
import { readRefusedPrices, readSlipPrices } from "./livePrices";
import type { SbkBetSlipState } from "./slip";
import { submittedStateOf } from "./submitted";

const slip = useSbkBetSlipStore.getState;
const closed = () => slip().closedSelections.map(({ option }) => option.id);

type Offered = { odds?: number; status?: string; published?: boolean };

/** Answers as the service does. What an event has no options for, its only list lacks. */
function offer(events: Record<string, { status?: string; isListed?: boolean; options?: Record<string, Offered> }>) {
  globalThis.fetch = (async (address: string) => {
    const [, id = "", list] = /events\/(\w+)(\/markets)?/.exec(address) ?? [];
    const { status = "NOTSTARTED", isListed = true, options = {} } = events[id] ?? {};
    if (!events[id] || (list && !isListed)) return Response.json({ error_codes: ["closed"] }, { status: 503 });
    if (!list) return Response.json({ data: { id, status, market_categories: [{ id: "7", type: "game_lines" }] } });
    const markets = Object.entries(options).map(
      ([option, { odds = 2, status: state = "OPENED", published = true }]) => ({
        id: `${option}0`,
        market_type: { code: "POINT_HANDICAP" },
        published,
        status: state,
        options: [{ id: option, odds, status: state }],
      }),
    );
    return Response.json({ data: [{ markets }] });
  }) as never;
}

/** Yesterday's slip: one selection of each event, at 2.60. */
const yesterday = (...ids: string[]) => aSlip(ids.map((id) => ({ id, eventId: `e${id}`, odds: 2.6 })));
const hold = (state: SbkBetSlipState) => useSbkBetSlipStore.setState(state);

beforeEach(() => {
  jest.useFakeTimers();
  slip().actions.forgetBetSlip();
  useMarketCacheStore.getState().actions.clear();
  useEventDetailsCache.setState({ eventDetails: {} });
});
afterEach(() => {
  jest.runAllTimers();
  queryClient.clear();
  jest.useRealTimers();
});

test("a read brings the prices of now, and closes what is withdrawn or over; what isn't told stays", async () => {
  hold(yesterday("1", "2", "3", "4", "5", "6", "7"));
  offer({
    e1: { options: { 1: { odds: 1.9 } } },
    e2: { options: { 2: { odds: 1.9, published: false } } },
    e3: { options: { 3: { status: "CLOSED" } } },
    e4: { status: "FINISHED" },
    e5: {},
    e6: { isListed: false },
  });
  await readSlipPrices();
  jest.advanceTimersByTime(500);
  expect(slip().oddsChanges).toEqual({ 1: 2.6 });
  expect(Object.values(slip().options).map(({ odds }) => odds)).toEqual([1.9, 2.6, 2.6, 2.6, 2.6, 2.6, 2.6]);
  expect(closed().sort()).toEqual(["2", "3", "4"]);
  await readSlipPrices();
  expect(closed()).toHaveLength(3);
});

test("the slip has each price that a page has, whether the page or the selection came first", () => {
  const { handleOddsUpdate } = useMarketCacheStore.getState().actions;
  const push = { id: "1", odds: 3, status: "OPENED", marketId: "10", isMainLine: true, published: true } as const;
  handleOddsUpdate([push]);
  hold(yesterday("1"));
  expect(slip().options[1]?.odds).toBe(3);
  handleOddsUpdate([{ ...push, odds: 4 }]);
  jest.advanceTimersByTime(500);
  expect([slip().options[1]?.odds, slip().oddsChanges]).toEqual([4, { 1: 3 }]);
});

test.each([
  ["only what was sent and isn't listed any more closes", "custom_market_is_not_open", {}, ["1"]],
  ["nothing more closes where a moved price tells why", "custom_odds_are_different_from_db", { 2: { odds: 3 } }, []],
  ["nothing closes for a stake", "market_limit_exceeded", {}, []],
])("after a refusal %s", async (_, code, moved, expected) => {
  hold(withStake(withStake(yesterday("1", "2", "3"), "1", 5), "2", 5));
  hold({ ...slip(), submittedState: submittedStateOf(slip()) });
  offer({ e1: {}, e2: { options: { 2: { odds: 2.6 }, ...moved } }, e3: {} });
  await readRefusedPrices(new SubmitBetError("Refused", code));
  expect(closed()).toEqual(expected);
});
