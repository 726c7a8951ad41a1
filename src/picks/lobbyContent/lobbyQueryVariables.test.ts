import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { changeUser } from "../../session/user/user";
import { getLobbyQueryVariables } from "./lobbyQueryVariables";

type Item = { orderingkey: string; enabled: boolean };
const on = (orderingkey: string): Item => ({ orderingkey, enabled: true });
const off = (orderingkey: string): Item => ({ orderingkey, enabled: false });

test.each<[string, string | undefined, Item[] | undefined, string]>([
  ["a user without a configured lobby", "a", undefined, ""],
  ["a guest without a configured lobby", undefined, undefined, "skipFavorites"],
  ["an empty lobby", "a", [], "skipSharedEntries skipTopTen skipTrendingPlayers skipFavorites"],
  [
    "a disabled section",
    "a",
    [off("favorites_players"), on("leagues"), on("trending_players")],
    "skipSharedEntries skipTopTen skipFavorites",
  ],
  [
    "a section that is configured twice",
    "a",
    [off("popular_players"), on("popular_players"), on("favorites_players")],
    "skipSharedEntries skipTrendingPlayers",
  ],
])("the lobby's query skips sections: %s", (_, sub, items, skipped) => {
  changeUser(sub ? { guest: false, profile: { sub } } : { guest: true });
  const productConfig = { lobbyComponents: items && { items } };
  useJurisdictionStore.setState({ jurisdictionSettings: { productConfig } as never });
  const { userId, ...skips } = getLobbyQueryVariables();
  expect(userId).toBe(sub ?? "guest");
  expect(
    Object.entries(skips)
      .flatMap(([name, isSkipped]) => (isSkipped ? name : []))
      .join(" "),
  ).toBe(skipped);
});
