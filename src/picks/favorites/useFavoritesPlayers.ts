import { useMemo } from "react";
import { useLobbyQueryVariables } from "../lobbyContent/lobbyQueryVariables";
import { type LobbyOptions, useLobbyEvents } from "../lobbyContent/useLobbyEvents";
import { favoritesAlone } from "./favorites";

/** The favourite players' upcoming games, read anew after every change of the favourites. */
export function useFavoritesPlayers(options?: LobbyOptions) {
  const content = useLobbyQueryVariables();
  const variables = useMemo(() => ({ ...content, ...favoritesAlone }), [content]);
  const { players, ...answer } = useLobbyEvents("getUpcomingFavoritePlayerEventsV2", variables, options);
  return { ...answer, favoritePlayers: players };
}
