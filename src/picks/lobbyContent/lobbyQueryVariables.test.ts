import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { changeUser } from "../../session/user/user";
import { getLobbyQueryVariables } from "./lobbyQueryVariables";

type Item = { orderingkey: string; enabled: boolean };
const enabled = (orderingkey: string): Item => ({ orderingkey, enabled: true });
const disabled = (orderingkey: string): Item => ({ orderingkey, enabled: false });

const signedIn = { guest: false, profile: { sub: "a" } };
const guest = { guest: true };

type Case = {
  title: string;
  user: typeof signedIn | typeof guest;
  /** The jurisdiction's lobby. Without one, the lobby has all sections. */
  items?: Item[];
  skipped: `skip${string}`[];
};

test.each<Case>([
  { title: "nothing for a user without a configured lobby", user: signedIn, skipped: [] },
  { title: "the favourites of a guest", user: guest, skipped: ["skipFavorites"] },
  {
    title: "everything for an empty lobby",
    user: signedIn,
    items: [],
    skipped: ["skipSharedEntries", "skipTopTen", "skipTrendingPlayers", "skipFavorites"],
  },
  {
    title: "disabled and missing sections",
    user: signedIn,
    items: [disabled("favorites_players"), enabled("leagues"), enabled("trending_players")],
    skipped: ["skipSharedEntries", "skipTopTen", "skipFavorites"],
  },
  {
    title: "the missing sections, but not one that is both disabled and enabled",
    user: signedIn,
    items: [disabled("popular_players"), enabled("popular_players"), enabled("favorites_players")],
    skipped: ["skipSharedEntries", "skipTrendingPlayers"],
  },
])("the lobby's query skips $title", ({ user, items, skipped }) => {
  changeUser(user);
  const productConfig = { lobbyComponents: items && { items } };
  useJurisdictionStore.setState({ jurisdictionSettings: { productConfig } as never });
  const { userId, ...skipVariables } = getLobbyQueryVariables();
  expect(userId).toBe(user === guest ? "guest" : "a");
  const skippedVariables = Object.entries(skipVariables).filter(([, isSkipped]) => isSkipped);
  expect(skippedVariables.map(([name]) => name)).toEqual(skipped);
});
