import { useMemo } from "react";
import { useConfiguredLeagues } from "../events/featuredLeagues";
import { useAllLeagues } from "../markets/catalogue";

/** The state's leagues in which games are being played, as the state orders and calls them. */
export function useLeaguesWithLiveEvents() {
  const { data: all, error, refetch } = useAllLeagues();
  const configured = useConfiguredLeagues();
  const data = useMemo(
    () =>
      all &&
      configured.flatMap(({ id, label }) => {
        const league = all.find((each) => each.id === id);
        return league && league.live_event_count > 0 ? { id, name: label || league.name } : [];
      }),
    [all, configured],
  );
  return { leagues: { data, error }, readLeagues: refetch };
}
