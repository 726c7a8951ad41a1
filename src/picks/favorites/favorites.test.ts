import { act, renderHook } from "@testing-library/react-native";
import { clearUserData } from "../../foundation/stores/userData";
import { holdRequests } from "../../foundation/testing/heldRequests";
import { changeUser } from "../../session/user/user";
import { useFavorites } from "./useFavorites";

const { pendingRequests, nextRequest } = holdRequests();
const signIn = (userId: string) => act(async () => changeUser({ guest: false, profile: { sub: userId } }));

async function renderFavorites() {
  const { result } = await renderHook(useFavorites);
  return {
    getIds: () => result.current.favoritesIds,
    add: (playerId: string) => act(async () => void result.current.addFavorite(playerId)),
    remove: (playerId: string) => act(async () => void result.current.removeFavorite(playerId)),
  };
}
type PendingRequest = Awaited<ReturnType<typeof nextRequest>>;
const respond = (request: PendingRequest, data: object) => act(() => request.respond({ data }));

test("favourites never come from a response that was requested before a change, or from another user's", async () => {
  const favorites = await renderFavorites();
  await favorites.add("1");
  expect(pendingRequests).toEqual([]); // guests have no favourites

  await signIn("a");
  await respond(await nextRequest("graphql"), { getFavoritePlayerIds: ["7"] });
  await favorites.add("1");
  const addition = await nextRequest("graphql");
  await renderFavorites();
  const queryBeforeChange = await nextRequest("graphql");
  expect(favorites.getIds()).toEqual(["7"]);
  await respond(addition, { addFavoritePlayerForUser: ["7", "1"] });
  expect(favorites.getIds()).toEqual(["7", "1"]);
  await respond(queryBeforeChange, { getFavoritePlayerIds: ["7"] });
  expect(favorites.getIds()).toEqual(["7", "1"]);
  await respond(await nextRequest("graphql"), { getFavoritePlayerIds: ["7", "1", "8"] });
  expect(favorites.getIds()).toEqual(["7", "1", "8"]);
  // Each change also requests the favourites' upcoming games.
  await respond(await nextRequest("graphql"), { getUpcomingFavoritePlayerEventsV2: [] });

  await favorites.remove("7");
  await act(async () => (await nextRequest("graphql")).respond({ errors: [{ message: "no" }] }));
  expect(favorites.getIds()).toEqual(["7", "1", "8"]);

  await favorites.remove("7");
  const removalByFirstUser = await nextRequest("graphql");
  await act(async () => clearUserData());
  await signIn("b");
  await respond(removalByFirstUser, { removeFavoritePlayerForUser: ["1"] });
  expect(favorites.getIds()).toEqual([]);
  await respond(await nextRequest("graphql"), { getFavoritePlayerIds: ["9"] });
  expect(favorites.getIds()).toEqual(["9"]);
});
