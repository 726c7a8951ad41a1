import { queryClient } from "../../foundation/rest/queryClient";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { featuredEventsQuery } from "../../sports/sportsbook/events";
import { featuredBetsQuery } from "../featuredBets/featuredBets";
import { allLeaguesQuery } from "../markets/catalogue";
import { prefetchFeaturedLeague } from "../markets/useFeaturedLeagueData";

/** Prefetches what the lobby shows first. Its sections then use the same queries. */
export function prefetchLobby() {
  const state = useJurisdictionStore.getState();
  void queryClient.prefetchQuery(allLeaguesQuery);
  if (productFlag("sbk_lobby_featured_events_enabled")(state)) void queryClient.prefetchQuery(featuredEventsQuery);
  if (productFlag("sbk_lobby_featured_bets_enabled")(state)) void queryClient.prefetchQuery(featuredBetsQuery());
  for (const { id, featured } of state.jurisdictionSettings?.productConfig?.leagues ?? [])
    if (featured) void prefetchFeaturedLeague(id);
}
