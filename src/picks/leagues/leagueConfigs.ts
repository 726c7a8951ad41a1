import { NFL_FULL_SEASON } from "../../foundation/config/appConstants";
import { createPersistedStore } from "../../foundation/stores/persistedStore";
import { isPGA, isUFC, nflFullSeason } from "../../sports/fantasy/leagues";
import type { GetAllLeaguesConfigsQuery } from "../graphql/documents";

export type LeagueConfig = NonNullable<GetAllLeaguesConfigsQuery["getLeagueConfigs"]>[number];

type LeagueConfigs = {
  /** All leagues, also those that aren't available in the user's state. */
  leagueConfigs: LeagueConfig[];
  actions: { setLeagueConfigs: (leagueConfigs: LeagueConfig[]) => void };
};

/** Stored on the device, so that league colours are available before the first response. */
export const useLeagueConfigsStore = createPersistedStore<LeagueConfigs>(
  { name: "league-configs", version: 1 },
  (set) => ({
    leagueConfigs: [],
    actions: { setLeagueConfigs: (leagueConfigs) => set({ leagueConfigs }) },
  }),
);

/** Selects a league's colour and logo. Components use `useLeagueConfig`, because this returns a new object every time. */
export const leagueConfigSelector =
  (league: string | null | undefined) =>
  ({ leagueConfigs }: Pick<LeagueConfigs, "leagueConfigs">) => {
    const config = leagueConfigs.find((leagueConfig) => leagueConfig.league === league);
    return {
      leagueColor: config?.playerProfileBackgroundColor ?? undefined,
      leagueIcon: config?.icon ?? undefined,
    };
  };

/** Returns the key of the text that counts a league's events. */
export function getLeagueCategoryLabel(league: string | null | undefined) {
  if (isUFC(league)) return "fight";
  return isPGA(league) ? "event" : "game";
}

export const getLeagueLabel = ({ league, label }: Pick<LeagueConfig, "league" | "label">) =>
  nflFullSeason(league) ? NFL_FULL_SEASON : (label ?? league);
