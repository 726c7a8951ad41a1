import { aMarket, aMarketGroup, anEvent, anOption } from "../../../local-backend/world/sportsbook/records.ts";
import { queryClient } from "../../foundation/rest/queryClient";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
import { useMarketCacheStore } from "../markets/marketCache";
import type { SbkStatus } from "../markets/records";
import { useSbkBetSlipStore } from "./betSlipStore";
import { SubmitBetError } from "./errors";
import { aSlip, withStake } from "./fixtures";
import { refetchPricesAfterRejection, refetchSlipPrices } from "./livePrices";
import { readPrices } from "./price";
import { getPricedSlip } from "./pricedSlip";
import type { SbkBetSlipState } from "./slip";
import { submittedStateOf } from "./submitted";

const slip = useSbkBetSlipStore.getState;
const getClosedIds = () => slip().closedSelections.map(({ option }) => option.id);

type Option = { odds?: number; status?: SbkStatus; published?: boolean };

type Event = { status?: string; start_time?: number; categoryIds?: string[]; options?: Record<string, Option> };

/** Responds like the service. Category 7 contains all of an event's options, and requests for others fail. */
function serveEvents(events: Record<string, Event>, sameGameOdds = 0) {
  globalThis.fetch = (async (address: string) => {
    if (address.endsWith("/bet-builder")) return Response.json({ data: { odds: sameGameOdds } });
    const [, id = "", categoryId] = /events\/(\w+)(?:\/markets\/(\d+))?/.exec(address) ?? [];
    const { categoryIds = ["7"], options = {}, ...event } = events[id] ?? {};
    if (!events[id]) return Response.json({ error_codes: ["event_not_found"] }, { status: 404 });
    if (categoryId && categoryId !== "7") return Response.json({ error_codes: ["closed"] }, { status: 503 });
    const market_categories = categoryIds.map((category) => ({ id: category, type: "game_lines" }));
    if (!categoryId) return Response.json({ data: anEvent({ id, status: "NOTSTARTED", ...event, market_categories }) });
    const markets = Object.entries(options).map(([option, { odds = 2, status: state = "OPENED", published = true }]) =>
      aMarket({
        id: `${option}0`,
        market_type: { code: "POINT_HANDICAP" },
        published,
        status: state,
        options: [anOption({ id: option, odds, status: state })],
      }),
    );
    return Response.json({ data: [aMarketGroup(...markets)] });
  }) as never;
}

/** A slip with one selection of each event, at odds of 2.60, which are outdated. */
const aSlipWithOutdatedOdds = (...ids: string[]) => aSlip(ids.map((id) => ({ id, eventId: `e${id}`, odds: 2.6 })));
const setSlip = (state: SbkBetSlipState) => useSbkBetSlipStore.setState(state);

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

test("a fetch updates prices and start times, and closes selections that were withdrawn or whose game is over, but not unlisted ones", async () => {
  setSlip(aSlipWithOutdatedOdds("1", "2", "3", "4", "5", "6", "7", "8"));
  serveEvents({
    e1: { start_time: 5, options: { 1: { odds: 1.9 } } }, // was postponed, and has a new price
    e2: { options: { 2: { odds: 1.9, published: false } } }, // withdrawn
    e3: { options: { 3: { status: "CLOSED" } } }, // closed
    e4: { status: "FINISHED" }, // the game is over
    e5: {}, // the option isn't listed
    e6: { categoryIds: ["9"] }, // the request for the only category fails
    // The service doesn't know event 7.
    e8: { categoryIds: ["9", "7"], options: { 8: { odds: 1.9 } } }, // has a new price in the second category
  });
  await refetchSlipPrices();
  jest.advanceTimersByTime(500);
  expect(readPrices(slip()).oddsChanges).toEqual({ 1: 2.6, 8: 2.6 });
  expect(Object.values(slip().options).map(({ odds }) => odds)).toEqual([1.9, 2.6, 2.6, 2.6, 2.6, 2.6, 2.6, 1.9]);
  expect(slip().events.e1?.start_time).toBe(5);
  expect(getClosedIds().sort()).toEqual(["2", "3", "4"]);
  await refetchSlipPrices();
  expect(getClosedIds()).toHaveLength(3);
});

test("a fetch also updates the common odds of two selections in one game, even if they were fetched just before", async () => {
  const products = [{ uid: "betting", settings: { sgp_enabled: true } }];
  const setSettings = (jurisdictionSettings?: object) =>
    useJurisdictionStore.setState({ jurisdictionSettings: jurisdictionSettings as never });
  const combinedOdds = () => getPricedSlip(slip()).combo.odds;
  setSettings({ products });
  setSlip(aSlip([{ id: "1" }, { id: "2" }]));
  for (const odds of [3.4, 2.8]) {
    serveEvents({ 100: { options: { 1: {}, 2: {} } } }, odds);
    await refetchSlipPrices();
    await jest.advanceTimersByTimeAsync(0);
    expect(combinedOdds()).toBe(odds);
  }
  // The combination also outlives a suspension while the user plays Picks, whose settings lack the flag, or while no settings are known.
  for (const settings of [{ products, productConfig: { uid: "pickem", settings: {} } }, undefined]) {
    setSettings(settings);
    for (const status of ["SUSPENDED", "OPENED"]) {
      slip().actions.handleOddsUpdateMessages([{ id: "1", odds: 2, status, published: true }]);
      await jest.advanceTimersByTimeAsync(0);
    }
    expect(combinedOdds()).toBe(2.8);
  }
});

test("the slip takes over prices that are pushed for any screen, before and after the selection was added", () => {
  const { handleOddsUpdate } = useMarketCacheStore.getState().actions;
  const push = { id: "1", odds: 3, status: "OPENED", marketId: "10", isMainLine: true, published: true } as const;
  handleOddsUpdate([push]);
  setSlip(aSlipWithOutdatedOdds("1"));
  expect(slip().options[1]?.odds).toBe(3);
  handleOddsUpdate([{ ...push, odds: 4 }]);
  jest.advanceTimersByTime(500);
  expect([slip().options[1]?.odds, readPrices(slip()).oddsChanges]).toEqual([4, { 1: 3 }]);
});

test.each([
  ["closes only selections that were sent and aren't listed any more", "custom_market_is_not_open", {}, ["1", "4"]],
  ["closes nothing if a changed price explains it", "custom_odds_are_different_from_db", { 2: { odds: 3 } }, []],
  ["closes nothing if the stake was the reason", "market_limit_exceeded", {}, []],
])("a rejected placement %s", async (_, code, moved, expected) => {
  setSlip(["1", "2", "4"].reduce((state, id) => withStake(state, id, 5), aSlipWithOutdatedOdds("1", "2", "3", "4")));
  setSlip({ ...slip(), submittedState: submittedStateOf(slip()) });
  // Options 1, 3 and 4 aren't listed. Option 3 has no stake, so it wasn't sent.
  serveEvents({ e4: {}, e2: { options: { 2: { odds: 2.6 }, ...moved } }, e3: {} });
  await refetchPricesAfterRejection(new SubmitBetError("Refused", code));
  expect(getClosedIds()).toEqual(expected);
});
