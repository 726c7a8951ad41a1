import { useCallback, useEffect, useMemo, useState } from "react";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { useResumeEffect } from "../../../foundation/effects/resumeEffects";
import type { League } from "../../../foundation/graphql/enumerations";
import { logger } from "../../../foundation/logging/logger";
import { isUFC } from "../../../sports/fantasy/leagues";
import { sortEvents } from "../../events/sortEvents";
import {
  UpcomingEventsConditionalWithPlayersDocument,
  type UpcomingEventsConditionalWithPlayersQuery,
} from "../../graphql/documents";
import { useLiveEventsPropsUpdate, useUpdatePlayerStoreWithNewData } from "../../liveProjections/liveProjections";
import { useLazyQuery } from "../../lobby/useLazyQuery";

const POLL_INTERVAL_MS = 30_000;

/** A league's upcoming events. Only fights include their players. */
export function useEventsData(league: League) {
  const variables = useMemo(() => ({ league, withPlayers: isUFC(league) }), [league]);
  const { fetching, load, ...query } = useLazyQuery(
    UpcomingEventsConditionalWithPlayersDocument,
    variables,
    ({ getUpcomingEventsV2 }: UpcomingEventsConditionalWithPlayersQuery) => getUpcomingEventsV2,
  );
  return { ...query, loading: fetching, execute: load };
}

/** Returns the league's sorted events, polls them, and subscribes to the projections of live ones. */
export function useLeagueEvents(league: string) {
  const { data, error, loading, execute, refresh: refetch, retry } = useEventsData(league as League);
  const [isRefreshing, setIsRefreshing] = useState(false);

  const refreshSilently = useCallback(() => {
    logger.debug("[PickemSport]", "refreshing league data...", { silent: true });
    execute();
  }, [execute]);
  const refresh = useCallback(async () => {
    logger.debug("[PickemSport]", "refreshing league data...", { silent: false });
    setIsRefreshing(true);
    await refetch();
    setIsRefreshing(false);
  }, [refetch]);

  useResumeEffect(
    useCallback(() => {
      refreshSilently();
      KivoAnalytics.trackScreenView("LeaguePage", { league });
    }, [refreshSilently, league]),
  );
  useEffect(() => {
    const timer = setInterval(refreshSilently, POLL_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [refreshSilently]);

  useUpdatePlayerStoreWithNewData(data); // fights come with their fighters
  const sortedEvents = useMemo(() => data && [...data].sort(sortEvents), [data]);
  useLiveEventsPropsUpdate({ events: sortedEvents });
  return { query: { data: sortedEvents, error, fetching: loading }, isRefreshing, refresh, retry };
}
