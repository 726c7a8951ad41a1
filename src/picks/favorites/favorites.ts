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
  /** As the service told them last. */
  favoritesIds: readonly string[];
  /** Whose they are, once they have been told. */
  userId?: string;
};

const nobody: Favorites = { favoritesIds: [], userId: undefined };

export const useFavoritesStore = create<Favorites>(() => nobody);

clearWithUser(() => useFavoritesStore.setState(nobody));

const unseen = { hasFavorites: false };

/** Whether the user's favourites had games when the lobby was last read. Only then it holds a place for them. */
export const useLastLobby = createPersistedStore({ name: "picks-lobby" }, () => unseen);

clearWithUser(() => useLastLobby.setState(unseen));

type Ids = readonly string[] | null | undefined;

let asked = 0;
let taken = 0;

/** Takes a list of ids in, unless its user has left or a later request has been answered already. */
async function take(userId: string, answer: Promise<Ids>) {
  const request = ++asked;
  const isStillHere = watchUser();
  const favoritesIds = await answer;
  if (!favoritesIds || request < taken || !isStillHere()) return false;
  taken = request;
  useFavoritesStore.setState({ favoritesIds, userId });
  return true;
}

/** Only the favourites of the lobby's content. */
export const favoritesAlone = { skipTrendingPlayers: true, skipTopTen: true, skipSharedEntries: true };

/** Reads the favourites' upcoming games anew. The lobby's section hears the answer, too. */
export async function refreshFavoritePlayers() {
  const variables = { ...getLobbyQueryVariables(), ...favoritesAlone };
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
  await take(
    userId,
    query.toPromise().then(({ data }) => data?.getFavoritePlayerIds),
  );
}

/** The favourites change with the answer, never before: a failure leaves them as they are. */
async function change<Data>(document: TypedDocumentNode, playerId: string, idsIn: (data: Data) => Ids) {
  const userId = userIdOf(user.getState());
  if (!userId) return;
  const answer = graphqlClient.getState().mutation<Data>(document, { userId, playerId }).toPromise();
  const ids = answer.then(({ data }) => data && idsIn(data));
  if (await take(userId, ids)) void refreshFavoritePlayers();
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
