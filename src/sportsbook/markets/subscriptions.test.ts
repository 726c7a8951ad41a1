import { act, renderHook } from "@testing-library/react-native";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
import { type SbkOddsUpdate, useMarketCacheStore } from "./marketCache";
import { useSubscribeFilteredLeagueOddsUpdate, useSubscribeLeagueMatchUpdate } from "./subscriptions";

const mockListeners = new Map<string, (data: unknown) => void>();
jest.mock("../../foundation/realtime/subscriptions", () => ({
  ...jest.requireActual("../../foundation/realtime/subscriptions"),
  useSubscribePublic: (template: string, _: object, event: string, callback: () => void) =>
    mockListeners.set(`${template} ${event}`, callback),
}));

const send = (channel: string, data: unknown) => act(async () => mockListeners.get(channel)?.(data));

test("only scores and the given markets' valid prices are applied from a league's messages", async () => {
  await renderHook(() => {
    useSubscribeLeagueMatchUpdate("5");
    useSubscribeFilteredLeagueOddsUpdate("5", "7", ["11", "12"]);
  });
  await send("league:{leagueId} match_update", { id: "1", change_type: "ScoreboardUpdate", home_score: 3 });
  await send("league:{leagueId} match_update", { id: "2", change_type: "SupplierUpdate" });
  expect(Object.keys(useEventDetailsCache.getState().eventDetails)).toEqual(["1"]);

  const updates = ["12", "13"].map(
    (marketId): SbkOddsUpdate => ({
      id: `option of ${marketId}`,
      odds: 2,
      status: "OPENED",
      marketId,
      isMainLine: true,
      published: true,
    }),
  );
  const invalidUpdates = [null, { marketId: "11" }];
  await send("league:{leagueId}:marketGroup:{marketGroupId} odds_update", [...invalidUpdates, ...updates]);
  expect([...useMarketCacheStore.getState().markets.keys()]).toEqual(["12"]);
});
