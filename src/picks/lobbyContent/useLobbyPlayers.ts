import { useMemo } from "react";
import { sortTrendingPlayers } from "../events/players";
import { useLobbyQueryVariables } from "./lobbyQueryVariables";
import { type LobbyOptions, useLobbyEvents } from "./useLobbyEvents";

/** The players that are talked about, in their order. */
export function useLobbyPlayers(options?: LobbyOptions) {
  const content = useLobbyEvents("getUpcomingLobbyEventsV2", useLobbyQueryVariables(), options);
  const { events: trendingPlayersEvents, players, fetching, hasNoData, execute: refetchLobbyPlayers } = content;
  const trendingPlayers = useMemo(() => [...players].sort(sortTrendingPlayers), [players]);
  return { trendingPlayers, trendingPlayersEvents, fetching, hasNoData, refetchLobbyPlayers };
}

/** The ten players that are picked most, as the service ranks them. */
export function usePopularPlayers(options?: LobbyOptions) {
  const { players, ...content } = useLobbyEvents("getTopTenPlayersData", useLobbyQueryVariables(), options);
  return { ...content, popularPlayers: players };
}
