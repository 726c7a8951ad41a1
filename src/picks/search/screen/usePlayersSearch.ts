/*
 * Loads a league's upcoming events, turns their players into searchable candidates and filters
 * these by the query. The events also go to the player store. A failed load is tried again through
 * one shared `retry`, which reconnecting and the caller can use as well.
 */
import { useCallback, useMemo } from "react";
import { useRetries } from "../../../foundation/effects/useRetries";
import type { League } from "../../../foundation/graphql/enumerations";
import { useFetchOnReconnect } from "../../../foundation/graphql/useFetchOnReconnect";
import { useLast } from "../../../foundation/graphql/useLast";
import { generateLobbyPlayerCards } from "../../events/players";
import { useLeagueUpcomingEventsQuery } from "../../graphql/documents";
import { useUpdatePlayerStoreWithNewData } from "../../liveLines/liveLines";
import { createCandidate, findPlayers } from "../findPlayers";

/** The players of a league's upcoming events who match the query. Who plays twice is found twice. */
export function usePlayersSearch(query: string, league: League) {
  const variables = useMemo(() => ({ league }), [league]);
  const [{ data, error, fetching }, execute] = useLeagueUpcomingEventsQuery({
    variables,
    requestPolicy: "cache-and-network",
  });
  const events = useLast(data?.getUpcomingEventsV2);
  useUpdatePlayerStoreWithNewData(events);
  // Skips the cache, which could otherwise answer without a new request.
  const retry = useCallback(() => execute({ requestPolicy: "network-only" }), [execute]);
  useFetchOnReconnect(retry);
  useRetries(!!error && !fetching, retry);

  // Kept apart from the filtering, so a changed query searches the existing candidates again
  // without rebuilding them. Both results stay undefined until there are events.
  const candidates = useMemo(() => events && generateLobbyPlayerCards(events).map(createCandidate), [events]);
  const playersToDisplay = useMemo(() => candidates && findPlayers(candidates, query), [candidates, query]);
  return { playersToDisplay, loading: fetching, error, retry };
}
