import { useCallback, useMemo } from "react";
import { useFetchOnInitialFocus } from "../../foundation/effects/resumeEffects";
import { useFetchOnConnection } from "../../foundation/realtime/useFetchOnConnection";
import { useEvents, useLeague } from "../markets/catalogue";
import { useSubscribeLeagueMatchUpdate } from "../markets/subscriptions";

/** A league with its events, or only those that are being played. It follows them while its page is in front. */
export function useLeaguePage(leagueId: string, live?: boolean) {
  const { data: league, error: leagueError, refetch: readLeague } = useLeague(leagueId);
  const { data: events, error: eventsError, refetch: readEvents } = useEvents({ leagueId, live });
  const readPage = useCallback(() => Promise.all([readLeague(), readEvents()]), [readLeague, readEvents]);
  useFetchOnInitialFocus(readPage);
  useFetchOnConnection(readPage);
  useSubscribeLeagueMatchUpdate(leagueId);
  const data = useMemo(() => (league && events ? { league, events } : undefined), [league, events]);
  return { page: { data, error: leagueError ?? eventsError }, readPage };
}
