/*
 * Reduces the ordered leagues to those with events, and tells "not known yet" (undefined) apart
 * from "none" (an empty list).
 */
import { useMemo } from "react";
import { useGetOrderedLeaguesByEvents } from "../../leagues/useOrderedLeagues";

/** The leagues that have something to search, once they are known. */
export function useAvailableLeagues() {
  const { sortedLeagues, isSorting, fetching, error, refetch } = useGetOrderedLeaguesByEvents(false, "cache-first");
  // An empty list counts as an answer only when no request is running, so a failed one gives an
  // empty list together with its error.
  const isKnown = !isSorting && (sortedLeagues.length > 0 || !fetching);
  const leagues = useMemo(
    () => (isKnown ? sortedLeagues.flatMap(({ league, eventsCount }) => (eventsCount ? league : [])) : undefined),
    [isKnown, sortedLeagues],
  );
  return { leagues, error, fetching, retry: () => refetch("network-only") };
}
