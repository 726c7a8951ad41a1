import { renderHook, waitFor } from "@testing-library/react-native";
import { aMarket, aMarketGroup, anEvent, anOption } from "../../../local-backend/world/sportsbook/records.ts";
import { queryClient, RestQueryClientProvider } from "../../foundation/rest/queryClient";
import { registerSession } from "../../session/register";
import { allLeaguesQuery } from "./catalogue";
import {
  getEventMarketCategories,
  prefetchEventPage,
  useEventMarketCategories,
  usePrefetchEventMarketCategories,
} from "./eventMarkets";
import { useMarketCacheStore } from "./marketCache";

const wrapper = RestQueryClientProvider;
const winner = aMarket({ options: [anOption({ id: "20", odds: 2.5 })] });
const categories = ["7", "9"].map((id) => ({ id, type: "game_lines" }));
const responses: Record<string, object> = {
  // Event 1 is the service's own test event, which needs this parameter.
  "/events/1/markets/7?test=true": { data: [aMarketGroup(winner), { ...aMarketGroup(), markets: undefined }] },
  "/events/11/markets/7": {},
  "/events/11": { data: anEvent({ id: "11", market_categories: categories }) },
};

let requestedPaths: string[];
beforeAll(registerSession);
beforeEach(() => {
  requestedPaths = [];
  globalThis.fetch = (async (address: string) => {
    const path = address.split("/api/v3").at(-1) ?? "";
    requestedPaths.push(path);
    return path in responses
      ? Response.json(responses[path])
      : Response.json({ error_codes: ["gone"] }, { status: 404 });
  }) as never;
});
afterEach(() => queryClient.clear());

test("a category's prices are written to the market cache, and a response without markets is accepted", async () => {
  await expect(getEventMarketCategories("1", "7")).resolves.toHaveLength(2);
  expect(useMarketCacheStore.getState().options.get("20")?.odds).toBe(2.5);
  await expect(getEventMarketCategories("11", "7")).resolves.toEqual([]);
  await expect(getEventMarketCategories("12", "7")).rejects.toMatchObject({ error_codes: ["gone"] });
});

test("a category is only prefetched once, but refetched whenever its tab is focused", async () => {
  const { result: prefetch } = await renderHook(usePrefetchEventMarketCategories, { wrapper });
  prefetch.current("1", "7");
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  prefetch.current("1", "7");
  expect(requestedPaths).toHaveLength(1);

  const tab = await renderHook(
    ({ isFocused }: { isFocused: boolean }) => useEventMarketCategories("1", "7", isFocused),
    {
      wrapper,
      initialProps: { isFocused: false },
    },
  );
  expect(tab.result.current.data).toHaveLength(2);
  expect(requestedPaths).toHaveLength(1);
  await tab.rerender({ isFocused: true });
  expect(requestedPaths).toHaveLength(2);
});

test("an event is prefetched with its first tab, and errors are ignored", async () => {
  await prefetchEventPage({ id: "11" });
  await prefetchEventPage({ id: "12" });
  expect(requestedPaths).toEqual(["/events/11", "/events/11/markets/7", "/events/12"]);

  // If the league's first tab is known, its markets are requested without waiting for the event.
  queryClient.clear();
  requestedPaths = [];
  queryClient.setQueryData(allLeaguesQuery.queryKey, {
    data: [{ id: "5", market_categories: [{ id: "7" }] }],
  } as never);
  await prefetchEventPage({ id: "11", league: { id: "5", name: "NBA" } });
  expect(requestedPaths).toEqual(["/events/11/markets/7", "/events/11"]);
});
