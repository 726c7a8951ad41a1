import { providePort } from "../foundation/ports";
import { Product } from "../foundation/product";
import { matchUpdates } from "../foundation/realtime/matchUpdates";
import { queryClient } from "../foundation/rest/queryClient";
import { onJurisdictionChange } from "../session/state/onJurisdictionChange";
import { useEventDetailsCache } from "./live/useEventDetailsCache";
import { eventKeys, featuredBetsKeys, featuredLeagueKeys, leagueKeys } from "./sportsbook/eventKeys";

export function registerSports() {
  const { handleMatchUpdate } = useEventDetailsCache.getState().actions;
  providePort(matchUpdates, { handle: handleMatchUpdate });

  // Other jurisdictions have other games and prices.
  onJurisdictionChange(() => {
    for (const { all } of [eventKeys, featuredLeagueKeys, leagueKeys, featuredBetsKeys])
      void queryClient.resetQueries({ queryKey: all });
  }, Product.Sportsbook);
}
