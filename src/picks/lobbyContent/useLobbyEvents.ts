import { useMemo } from "react";
import type { RequestPolicy } from "urql";
import { useShared } from "../../foundation/effects/storeUpdates";
import { useLast } from "../../foundation/graphql/useLast";
import { generateLobbyPlayerCards } from "../events/players";
import { type GetLobbyContentQueryVariables, useGetLobbyContentQuery } from "../graphql/documents";
import { useUpdatePlayerStoreWithNewData } from "../liveLines/liveLines";

export type LobbyOptions = { requestPolicy?: RequestPolicy };

type EventList = "getTopTenPlayersData" | "getUpcomingLobbyEventsV2" | "getUpcomingFavoritePlayerEventsV2";

/** One list of the lobby's content, and the players in it. A read that brings nothing new redraws none of them. */
export function useLobbyEvents(name: EventList, variables: GetLobbyContentQueryVariables, options?: LobbyOptions) {
  const [{ data, fetching }, execute] = useGetLobbyContentQuery({ ...options, variables });
  const read = useLast(data?.[name], variables.userId);
  useUpdatePlayerStoreWithNewData(read);
  const events = useShared(read);
  const players = useShared(useMemo(() => generateLobbyPlayerCards(events), [events]));
  return { events, players, fetching: fetching && !events, hasNoData: players.length === 0, execute };
}
