import { useEffect, useMemo } from "react";
import { useSource } from "../../foundation/ports";
import { user } from "../../session/user/user";
import { useLobbyQueryVariables, userIdOf } from "../lobbyContent/lobbyQueryVariables";
import { type LobbyOptions, useLobbyEvents } from "../lobbyContent/useLobbyPlayers";
import { addFavorite, fetchFavorites, removeFavorite, skipAllButFavorites, useFavoritesStore } from "./favorites";

/** The ids of the user's favourite players. Each component refetches them, because another device may have changed them. */
export function useFavorites() {
  const userId = useSource(user, userIdOf);
  const favoritesIds = useFavoritesStore((state) => state.favoritesIds);
  useEffect(() => {
    if (userId) void fetchFavorites(userId);
  }, [userId]);
  return { favoritesIds, addFavorite, removeFavorite };
}

/** The favourite players with their upcoming games. `addFavorite` and `removeFavorite` refetch them. */
export function useFavoritesPlayers(options?: LobbyOptions) {
  const lobbyVariables = useLobbyQueryVariables();
  const variables = useMemo(() => ({ ...lobbyVariables, ...skipAllButFavorites }), [lobbyVariables]);
  const { players, ...response } = useLobbyEvents("getUpcomingFavoritePlayerEventsV2", variables, options);
  return { ...response, favoritePlayers: players };
}
