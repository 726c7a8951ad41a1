import { createPersistedStore } from "../../foundation/stores/persistedStore";
import type { GetAllLeaguesConfigsQuery } from "../graphql/documents";

/** How the Picks product offers a league. */
export type LeagueConfig = NonNullable<GetAllLeaguesConfigsQuery["getLeagueConfigs"]>[number];

type LeagueConfigs = {
  /** Of all leagues as they were last told, whether offered here or not. */
  leagueConfigs: LeagueConfig[];
  actions: { setLeagueConfigs: (leagueConfigs: LeagueConfig[]) => void };
};

/** Kept on the device, so that players have their league's colours before anybody answers. */
export const useLeagueConfigsStore = createPersistedStore<LeagueConfigs>(
  { name: "league-configs", version: 1 },
  (set) => ({
    leagueConfigs: [],
    actions: { setLeagueConfigs: (leagueConfigs) => set({ leagueConfigs }) },
  }),
);

/** What stands in for a team's colour and logo. Read it with `useEqual`: the record is built anew. */
export const leagueConfigSelector =
  (league: string | null | undefined) =>
  ({ leagueConfigs }: Pick<LeagueConfigs, "leagueConfigs">) => {
    const config = leagueConfigs.find((held) => held.league === league);
    return {
      leagueColor: config?.playerProfileBackgroundColor ?? undefined,
      leagueIcon: config?.icon ?? undefined,
    };
  };
