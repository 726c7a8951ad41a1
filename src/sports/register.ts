import { EventDetailsSchema } from "../foundation/answers/events";
import { fillIn } from "../foundation/fillIn";
import { checked } from "../foundation/realtime/checked";
import { matchUpdates } from "../foundation/realtime/matchUpdates";
import { queryClient } from "../foundation/rest/queryClient";
import { onJurisdictionChange } from "../session/state/onJurisdictionChange";
import { useEventDetailsCache } from "./live/useEventDetailsCache";
import { eventKeys, featuredBetsKeys, featuredLeagueKeys, leagueKeys } from "./sportsbook/eventKeys";

export function registerSports() {
  const { handleMatchUpdate } = useEventDetailsCache.getState().actions;
  fillIn(matchUpdates, { handle: checked(EventDetailsSchema, handleMatchUpdate) });

  // Another state has other games, and other prices.
  onJurisdictionChange(() => {
    for (const { all } of [eventKeys, featuredLeagueKeys, leagueKeys, featuredBetsKeys])
      void queryClient.resetQueries({ queryKey: all });
  });
}
