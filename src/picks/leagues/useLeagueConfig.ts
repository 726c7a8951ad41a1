import { useStableSelector } from "../../foundation/stores/storeUpdates";
import { leagueConfigSelector, useLeagueConfigsStore } from "./leagueConfigs";

/** Returns a league's colour and logo. */
export const useLeagueConfig = (league: string | null | undefined) =>
  useLeagueConfigsStore(useStableSelector(leagueConfigSelector(league)));
