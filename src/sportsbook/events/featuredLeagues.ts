import { useMemo } from "react";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { ConfiguredLeague } from "../../session/state/stateConfiguration";
import type { FeaturedLeague } from "./FeaturedSections";

const noLeagues: ConfiguredLeague[] = [];

const toFeaturedLeague = ({ id, label, banner, event_display_count }: ConfiguredLeague): FeaturedLeague => ({
  id,
  name: label,
  imageUrl: banner?.url,
  eventCount: event_display_count ? Number(event_display_count) : undefined,
});

/** The sportsbook's leagues in the user's US state, in the configured order. */
export const useConfiguredLeagues = () =>
  useJurisdictionStore(({ jurisdictionSettings }) => jurisdictionSettings?.productConfig?.leagues ?? noLeagues);

/** The leagues in the lobby for the user's US state, in the configured order. */
export function useFeaturedLeagues() {
  const leagues = useConfiguredLeagues();
  return useMemo(() => leagues.filter(({ featured }) => featured).map(toFeaturedLeague), [leagues]);
}

/** Whether a league's events have the large header. */
export const useIsPrimaryHud = (leagueId: string | undefined) =>
  useConfiguredLeagues().some(({ id, primary_hud }) => primary_hud && Number(id) === Number(leagueId));
