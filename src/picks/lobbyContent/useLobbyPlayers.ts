import { useMemo } from "react";
import type { RequestPolicy } from "urql";
import { useLastKnown } from "../../foundation/graphql/queries";
import { useStableData } from "../../foundation/stores/storeUpdates";
import { generateLobbyPlayerCards, sortTrendingPlayers } from "../events/players";
import { type GetLobbyContentQueryVariables, useGetLobbyContentQuery } from "../graphql/documents";
import { useUpdatePlayerStoreWithNewData } from "../liveProjections/liveProjections";
import { useLobbyQueryVariables } from "./lobbyQueryVariables";

/** Returns the trending players and their events. */
export function useLobbyPlayers(options?: LobbyOptions) {
  const content = useLobbyEvents("getUpcomingLobbyEventsV2", useLobbyQueryVariables(), options);
  const { events: trendingPlayersEvents, players, fetching, hasNoData, execute: refetchLobbyPlayers } = content;
  const trendingPlayers = useMemo(() => [...players].sort(sortTrendingPlayers), [players]);
  return { trendingPlayers, trendingPlayersEvents, fetching, hasNoData, refetchLobbyPlayers };
}

/** Returns the top ten players, in the service's order. */
export function usePopularPlayers(options?: LobbyOptions) {
  const { players, ...content } = useLobbyEvents("getTopTenPlayersData", useLobbyQueryVariables(), options);
  return { ...content, popularPlayers: players };
}

export type LobbyOptions = { requestPolicy?: RequestPolicy };

type EventList = "getTopTenPlayersData" | "getUpcomingLobbyEventsV2" | "getUpcomingFavoritePlayerEventsV2";

/**
 * Returns one of the lobby's lists of events, and its players. The last response stays while a new one loads (`useLastKnown`), and a
 * response without changes causes no render (`useStableData`).
 */
export function useLobbyEvents(name: EventList, variables: GetLobbyContentQueryVariables, options?: LobbyOptions) {
  const [{ data, fetching }, execute] = useGetLobbyContentQuery({ ...options, variables });
  const latestEvents = useLastKnown(data?.[name], variables.userId);
  useUpdatePlayerStoreWithNewData(latestEvents);
  const events = useStableData(latestEvents);
  const players = useStableData(useMemo(() => generateLobbyPlayerCards(events), [events]));
  return { events, players, fetching: fetching && !events, hasNoData: players.length === 0, execute };
}
