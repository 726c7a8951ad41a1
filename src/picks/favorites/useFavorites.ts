import { useEffect } from "react";
import { useSource } from "../../foundation/source";
import { user } from "../../session/user/user";
import { userIdOf } from "../lobbyContent/lobbyQueryVariables";
import { addFavorite, readFavorites, removeFavorite, useFavoritesStore } from "./favorites";

/** The user's favourite players. They are asked for when somebody first wants to know. */
export function useFavorites() {
  const userId = useSource(user, userIdOf);
  const favoritesIds = useFavoritesStore((state) => state.favoritesIds);
  useEffect(() => {
    if (userId && useFavoritesStore.getState().userId !== userId) void readFavorites(userId);
  }, [userId]);
  return { favoritesIds, addFavorite, removeFavorite };
}
