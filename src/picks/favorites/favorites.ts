import type { TypedDocumentNode } from "urql";
import { create } from "zustand";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { createPersistedStore } from "../../foundation/stores/persistedStore";
import { clearWithUser, watchUser } from "../../foundation/stores/userData";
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

type Favorites = {
  favoritesIds: readonly string[];
  /** The user that the ids belong to. Undefined until they have loaded. */
  userId?: string;
};

const noFavorites: Favorites = { favoritesIds: [], userId: undefined };

export const useFavoritesStore = create<Favorites>(() => noFavorites);

clearWithUser(() => useFavoritesStore.setState(noFavorites));

const neverLoaded = { hasFavorites: false };

/** Whether the user's favourites had games the last time. Only then does the lobby reserve space for them. */
export const useLastLobby = createPersistedStore({ name: "picks-lobby" }, () => neverLoaded);

clearWithUser(() => useLastLobby.setState(neverLoaded));

type Ids = readonly string[] | null | undefined;

let latestRequest = 0;
let latestCompleted = 0;

/** Stores the ids, unless the user has signed out or a later request was answered first. */
async function store(userId: string, response: Promise<Ids>) {
  const request = ++latestRequest;
  const isSameUser = watchUser();
  const favoritesIds = await response;
  if (!favoritesIds || request < latestCompleted || !isSameUser()) return false;
  latestCompleted = request;
  useFavoritesStore.setState({ favoritesIds, userId });
  return true;
}

/** Variables that limit the lobby's content to the favourites. */
export const onlyFavorites = { skipTrendingPlayers: true, skipTopTen: true, skipSharedEntries: true };

/** Refetches the favourites' upcoming games. The lobby's section also receives the response. */
export async function refreshFavoritePlayers() {
  const variables = { ...getLobbyQueryVariables(), ...onlyFavorites };
  if (variables.skipFavorites) return { isRead: true };
  const { data } = await graphqlClient
    .getState()
    .query(GetLobbyContentDocument, variables, { requestPolicy: "network-only" })
    .toPromise();
  return { isRead: !!data };
}

export async function readFavorites(userId: string) {
  const query = graphqlClient
    .getState()
    .query<GetFavoritePlayerIdsQuery>(GetFavoritePlayerIdsDocument, { userId }, { requestPolicy: "network-only" });
  await store(
    userId,
    query.toPromise().then(({ data }) => data?.getFavoritePlayerIds),
  );
}

/** Changes the favourites when the service responds, not optimistically, so that a failure leaves them as they are. */
async function change<Data>(document: TypedDocumentNode, playerId: string, idsIn: (data: Data) => Ids) {
  const userId = userIdOf(user.getState());
  if (!userId) return;
  const response = graphqlClient.getState().mutation<Data>(document, { userId, playerId }).toPromise();
  const ids = response.then(({ data }) => data && idsIn(data));
  if (await store(userId, ids)) void refreshFavoritePlayers();
}

export const addFavorite = (playerId: string) =>
  change<AddFavoritePlayerForUserMutation>(
    AddFavoritePlayerForUserDocument,
    playerId,
    (data) => data.addFavoritePlayerForUser,
  );

export const removeFavorite = (playerId: string) =>
  change<RemoveFavoritePlayerForUserMutation>(
    RemoveFavoritePlayerForUserDocument,
    playerId,
    (data) => data.removeFavoritePlayerForUser,
  );
