import type { TypedDocumentNode } from "urql";
import { create } from "zustand";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { createPersistedStore } from "../../foundation/stores/persistedStore";
import { clearOnSignOut } from "../../foundation/stores/userData";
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

/** Variables for `GetLobbyContentDocument` that limit the lobby's content to the favourites. */
export const skipAllButFavorites = { skipTrendingPlayers: true, skipTopTen: true, skipSharedEntries: true };

/** Refetches the favourites' upcoming games. The lobby's section uses the same query, so it also gets the response. */
const refreshFavoritePlayers = () =>
  graphqlClient
    .getState()
    .query(
      GetLobbyContentDocument,
      { ...getLobbyQueryVariables(), ...skipAllButFavorites },
      { requestPolicy: "network-only" },
    )
    .toPromise();

export async function fetchFavorites(userId: string) {
  const { data } = await graphqlClient
    .getState()
    .query<GetFavoritePlayerIdsQuery>(GetFavoritePlayerIdsDocument, { userId }, { requestPolicy: "network-only" })
    .toPromise();
  const favoritesIds = data?.getFavoritePlayerIds;
  if (favoritesIds) useFavoritesStore.setState({ favoritesIds });
}

// Changes are numbered, so that a slow response doesn't replace that of a later change. Queries needn't be: the client sends those that
// are running again after each change.
let lastChange = 0;
let lastStoredChange = 0;

/** Changes the favourites when the service responds, not optimistically, so that a failure leaves them as they are. */
async function changeFavorites<Data>(
  document: TypedDocumentNode,
  playerId: string,
  getIds: (data: Data) => FavoritesIds,
) {
  const userId = userIdOf(user.getState());
  if (!userId) return;
  const change = ++lastChange;
  const { data } = await graphqlClient.getState().mutation<Data>(document, { userId, playerId }).toPromise();
  const favoritesIds = data && getIds(data);
  if (!favoritesIds || change < lastStoredChange) return;
  lastStoredChange = change;
  useFavoritesStore.setState({ favoritesIds });
  void refreshFavoritePlayers();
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
