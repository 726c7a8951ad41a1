import { useEffect, useMemo, useState } from "react";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { useSource } from "../../foundation/ports";
import { useFreshData } from "../../foundation/realtime/useFreshData";
import { useStableData } from "../../foundation/stores/storeUpdates";
import { type DetailedEntry, hasEnded } from "../entries/knownEntries";
import { type EventV2, isTeamEvent } from "../events/events";
import { EventsInfoDocument, type EventsInfoQuery } from "../graphql/documents";
import { useLiveEventsPropsUpdate, useUpdatePlayerStoreWithNewData } from "../liveProjections/liveProjections";

const noEvents: EventV2[] = [];

/** Removes the constantly changing projections, which the picks read from the store. */
const withoutPlayers = (event: EventV2): EventV2 =>
  isTeamEvent(event)
    ? { ...event, teams: event.teams?.map((team) => ({ ...team, players: null })) ?? null }
    : { ...event, players: null };

/** Fetches the events of an entry's picks whenever the entry changes, and subscribes to the projections of live ones. */
export function useEntryEvents(entry: DetailedEntry | undefined) {
  const client = useSource(graphqlClient, (current) => current);
  const [events, setEvents] = useState(noEvents);
  const [error, setError] = useState<unknown>();
  const [fetchCount, setFetchCount] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each increment fetches again
  useEffect(() => {
    const ids = [...new Set(entry?.picks?.map(({ eventId }) => eventId))];
    if (!ids.length) return;
    const { unsubscribe } = client
      .query<EventsInfoQuery>(EventsInfoDocument, { ids }, { requestPolicy: "network-only" })
      .subscribe(({ data, error }) => {
        setError(error);
        if (data?.getEventsByIdsV2?.length) setEvents(data.getEventsByIdsV2);
      });
    return unsubscribe;
  }, [client, entry, fetchCount]);

  useUpdatePlayerStoreWithNewData(events);
  const refetch = () => setFetchCount((count) => count + 1);
  // Fetches again after subscribing, because changes since the first request would be missed.
  useLiveEventsPropsUpdate({ events, onSubscribed: refetch });
  useFreshData({ error, refetch }, entry && hasEnded(entry) ? "seldom" : "live");
  const eventsWithoutPlayers = useStableData(useMemo(() => events.map(withoutPlayers), [events]));
  return {
    events,
    eventsWithoutPlayersById: useMemo(
      () => new Map(eventsWithoutPlayers.map((event) => [event.id, event])),
      [eventsWithoutPlayers],
    ),
  };
}
