import { act, renderHook } from "@testing-library/react-native";
import { aMarket, aMarketGroup, anEvent, anOption } from "../../../local-backend/world/sportsbook/records.ts";
import { type SbkOddsUpdate, useMarketCacheStore } from "./marketCache";
import { useOptionOdds, usePublishedGroups, usePublishedMarkets, useWinnerOdds } from "./marketSelectors";

const { handleOddsUpdate, takeTimestamp, populate, clear } = useMarketCacheStore.getState().actions;

beforeEach(() => {
  jest.useFakeTimers();
  clear();
});
afterEach(() => {
  jest.runAllTimers();
  jest.useRealTimers();
});

const push = (newOdds: number, changes: Partial<SbkOddsUpdate> = {}) =>
  handleOddsUpdate([
    { id: "20", odds: newOdds, status: "OPENED", marketId: "10", isMainLine: true, published: true, ...changes },
  ]);

const marketOf = (id: string, odds: number, published = true) =>
  aMarket({ id, published, options: [anOption({ id: "20", odds })] });

const getCachedOdds = () => useMarketCacheStore.getState().options.get("20")?.odds;

test("pushes are applied together within half a second, and only rerender what has changed", async () => {
  push(2);
  const renderedOdds: Record<string, (number | undefined)[]> = { "20": [], "21": [] };
  for (const id of ["20", "21"]) await renderHook(() => renderedOdds[id]?.push(useOptionOdds(id)));
  await act(() => {
    for (let price = 1; price <= 1000; price++) push(price);
    jest.advanceTimersByTime(500);
  });
  expect(renderedOdds).toEqual({ "20": [2, 1000], "21": [undefined] });
});

test("the newest price wins, whether it was pushed or fetched", () => {
  const sentBeforePushes = takeTimestamp();
  push(2); // applied at once
  push(3); // queued
  const sentAfterPushes = takeTimestamp();
  // A response is newer than pushes from before its request, even if they are still queued.
  populate([marketOf("10", 4)], sentAfterPushes);
  expect(getCachedOdds()).toBe(4);
  jest.advanceTimersByTime(500);
  expect(getCachedOdds()).toBe(4);

  // The late response to an earlier request is ignored.
  populate([marketOf("10", 1.5)], sentBeforePushes);
  expect(getCachedOdds()).toBe(4);
  // So is a response if the price was pushed after its request.
  push(5);
  populate([marketOf("10", 6)], sentAfterPushes);
  expect(getCachedOdds()).toBe(5);
  // Without a timestamp, the markets count as new.
  populate([marketOf("10", 7)]);
  expect(getCachedOdds()).toBe(7);
});

test("an event shows the price of its winner market once that is known", async () => {
  const { result } = await renderHook(() => useWinnerOdds(anEvent({ home_team_winner_odds: 1.5 }), "home"));
  expect(result.current).toBe(1.5);
  await act(() => populate([marketOf("10", 1.6)]));
  expect(result.current).toBe(1.6);
  await act(() => push(1.7));
  expect(result.current).toBe(1.7);
});

test("after the cache was cleared, responses to earlier requests are ignored", () => {
  const sentAt = takeTimestamp();
  clear();
  populate([marketOf("10", 2)], sentAt);
  expect(getCachedOdds()).toBeUndefined();
  populate([marketOf("10", 3)]);
  expect(getCachedOdds()).toBe(3);
});

test("after the cache was cleared, prices that were still queued are ignored", () => {
  push(2); // applied at once
  push(3); // queued
  clear();
  jest.advanceTimersByTime(500);
  expect(getCachedOdds()).toBeUndefined();
  push(4);
  expect(getCachedOdds()).toBe(4);
});

test("lists only contain published markets", async () => {
  const markets = ["1", "2", "3", "4", "5"].map((id) => marketOf(id, 2, id !== "2"));
  const groups = markets.map((market) => ({ ...aMarketGroup(market), market_type: { code: market.id } }));
  const { result } = await renderHook(() => ({
    published: usePublishedMarkets(markets).map(({ id }) => id),
    groups: usePublishedGroups(groups).map(({ market_type }) => market_type.code),
  }));
  expect(result.current).toEqual({ published: ["1", "3", "4", "5"], groups: ["1", "3", "4", "5"] });
  await act(() => {
    push(2, { marketId: "1", published: false });
    push(2, { marketId: "2" });
    jest.advanceTimersByTime(500);
  });
  expect(result.current).toEqual({ published: ["2", "3", "4", "5"], groups: ["2", "3", "4", "5"] });
});
