import { act, renderHook } from "@testing-library/react-native";
import { clearUserData } from "../../foundation/stores/userData";
import { holdRequests } from "../../foundation/testing/heldRequests";
import { changeUser } from "../../session/user/user";
import { useFavorites } from "./useFavorites";

const { requests, next } = holdRequests();
const signIn = (sub: string) => act(async () => changeUser({ guest: false, profile: { sub } }));

async function open() {
  const { result } = await renderHook(useFavorites);
  return {
    ids: () => result.current.favoritesIds.join(),
    add: (id: string) => act(async () => void result.current.addFavorite(id)),
    remove: (id: string) => act(async () => void result.current.removeFavorite(id)),
  };
}
type PendingRequest = Awaited<ReturnType<typeof next>>;
const respond = (request: PendingRequest, data: object) => act(() => request.respond({ data }));

test("favourites come from the service's latest response, and never from another user's", async () => {
  const favorites = await open();
  await favorites.add("1");
  expect(requests).toEqual([]); // a guest has none

  await signIn("a");
  const slowRead = await next("graphql");
  await favorites.add("1");
  const added = await next("graphql");
  expect(favorites.ids()).toBe("");
  await respond(added, { addFavoritePlayerForUser: ["7", "1"] });
  expect(favorites.ids()).toBe("7,1");
  await respond(await next("graphql"), { getUpcomingFavoritePlayerEventsV2: [] });
  await respond(slowRead, { getFavoritePlayerIds: ["7"] });
  expect(favorites.ids()).toBe("7,1");

  await favorites.remove("7");
  await act(async () => (await next("graphql")).respond({ errors: [{ message: "no" }] }));
  expect(favorites.ids()).toBe("7,1");

  await favorites.remove("7");
  const late = await next("graphql");
  await act(async () => clearUserData());
  await signIn("b");
  await respond(late, { removeFavoritePlayerForUser: ["1"] });
  expect(favorites.ids()).toBe("");
  await respond(await next("graphql"), { getFavoritePlayerIds: ["9"] });
  expect(favorites.ids()).toBe("9");
});
