import { providePort } from "../foundation/ports";
import { matchUpdates } from "../foundation/realtime/matchUpdates";
import { queryClient } from "../foundation/rest/queryClient";
import { onJurisdictionChange } from "../session/state/onJurisdictionChange";
import { useEventDetailsCache } from "./live/useEventDetailsCache";
import { eventKeys, featuredBetsKeys, featuredLeagueKeys, leagueKeys } from "./sportsbook/eventKeys";

export function registerSports() {
  const { handleMatchUpdate } = useEventDetailsCache.getState().actions;
  providePort(matchUpdates, { handle: handleMatchUpdate });

  // Another state has other games and prices, and while the user plays Picks, the sportsbook's pages receive no updates.
  onJurisdictionChange(() => {
    for (const { all } of [eventKeys, featuredLeagueKeys, leagueKeys, featuredBetsKeys])
      void queryClient.resetQueries({ queryKey: all });
  });
}
