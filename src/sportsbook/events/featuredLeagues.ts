import { useMemo } from "react";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { ConfiguredLeague } from "../../session/state/stateConfiguration";
import type { FeaturedLeague } from "./FeaturedLeagueSection";

const none: ConfiguredLeague[] = [];

const describe = ({ id, label, banner, event_display_count: count }: ConfiguredLeague): FeaturedLeague => ({
  id,
  name: label,
  imageUrl: banner?.url,
  eventCount: count ? Number(count) : undefined,
});

/** The leagues that the sportsbook has in this state, in its order. */
export const useConfiguredLeagues = () =>
  useJurisdictionStore(({ jurisdictionSettings }) => jurisdictionSettings?.productConfig?.leagues ?? none);

/** The leagues that the state puts on the sportsbook's lobby, in its order. */
export function useFeaturedLeagues() {
  const leagues = useConfiguredLeagues();
  return useMemo(() => leagues.filter(({ featured }) => featured).map(describe), [leagues]);
}

/** Whether a league's events have the big header. */
export const useIsPrimaryHud = (leagueId: string | undefined) =>
  useConfiguredLeagues().some(({ id, primary_hud }) => primary_hud && Number(id) === Number(leagueId));
