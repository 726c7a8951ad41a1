import type { TypedDocumentNode } from "urql";
import { create } from "zustand";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { createPersistedStore } from "../../foundation/stores/persistedStore";
import { clearOnSignOut, createSameUserCheck } from "../../foundation/stores/userData";
import { user } from "../../session/user/user";
import {
  AddFavoritePlayerForUserDocument,
  type AddFavoritePlayerForUserMutation,
  GetFavoritePlayerIdsDocument,
  type GetFavoritePlayerIdsQuery,
  GetLobbyContentDocument,
  RemoveFavoritePlayerForUserDocument,
  type RemoveFavoritePlayerForUserMutation,
} from "../graphql/documents";
import { getLobbyQueryVariables, userIdOf } from "../lobbyContent/lobbyQueryVariables";

const noFavorites: { favoritesIds: readonly string[] } = { favoritesIds: [] };

export const useFavoritesStore = create(() => noFavorites);

clearOnSignOut(() => useFavoritesStore.setState(noFavorites));

const lobbyWithoutFavorites = { hasFavorites: false };

/** Whether the user's favourites had games the last time. Only then does the lobby show skeletons for them. */
export const useLastLobbyStore = createPersistedStore({ name: "picks-lobby" }, () => lobbyWithoutFavorites);

clearOnSignOut(() => useLastLobbyStore.setState(lobbyWithoutFavorites));

type FavoritesIds = readonly string[] | null | undefined;

// Requests are numbered, so that a slow response doesn't replace that of a later request.
let lastRequestNumber = 0;
let lastStoredNumber = 0;

/** Stores the ids of a response, unless the user has signed out or the response to a later request came first. */
async function storeIfLatest(response: Promise<FavoritesIds>) {
  const requestNumber = ++lastRequestNumber;
  const isSameUser = createSameUserCheck();
  const favoritesIds = await response;
  if (!favoritesIds || requestNumber < lastStoredNumber || !isSameUser()) return false;
  lastStoredNumber = requestNumber;
  useFavoritesStore.setState({ favoritesIds });
  return true;
}

/** Variables for `GetLobbyContentDocument` that limit the lobby's content to the favourites. */
export const skipAllButFavorites = { skipTrendingPlayers: true, skipTopTen: true, skipSharedEntries: true };

/**
 * Refetches the favourites' upcoming games. The lobby's section uses the same query, so it also gets the response. `hasLoaded` is false
 * only after a failure.
 */
export async function refreshFavoritePlayers() {
  const variables = { ...getLobbyQueryVariables(), ...skipAllButFavorites };
  const hasNothingToLoad = variables.skipFavorites;
  if (hasNothingToLoad) return { hasLoaded: true };
  const { data } = await graphqlClient
    .getState()
    .query(GetLobbyContentDocument, variables, { requestPolicy: "network-only" })
    .toPromise();
  return { hasLoaded: !!data };
}

export async function fetchFavorites(userId: string) {
  const query = graphqlClient
    .getState()
    .query<GetFavoritePlayerIdsQuery>(GetFavoritePlayerIdsDocument, { userId }, { requestPolicy: "network-only" });
  await storeIfLatest(query.toPromise().then(({ data }) => data?.getFavoritePlayerIds));
}

/** Changes the favourites when the service responds, not optimistically, so that a failure leaves them as they are. */
async function changeFavorites<Data>(
  document: TypedDocumentNode,
  playerId: string,
  getIds: (data: Data) => FavoritesIds,
) {
  const userId = userIdOf(user.getState());
  if (!userId) return;
  const response = graphqlClient.getState().mutation<Data>(document, { userId, playerId }).toPromise();
  const ids = response.then(({ data }) => data && getIds(data));
  if (await storeIfLatest(ids)) void refreshFavoritePlayers();
}

export const addFavorite = (playerId: string) =>
  changeFavorites<AddFavoritePlayerForUserMutation>(
    AddFavoritePlayerForUserDocument,
    playerId,
    (data) => data.addFavoritePlayerForUser,
  );

export const removeFavorite = (playerId: string) =>
  changeFavorites<RemoveFavoritePlayerForUserMutation>(
    RemoveFavoritePlayerForUserDocument,
    playerId,
    (data) => data.removeFavoritePlayerForUser,
  );
