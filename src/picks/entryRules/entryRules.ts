import { create } from "zustand";
import type { GetTradingLimitsAndEntryRulesQuery } from "./documents";

type ReportedRule = NonNullable<GetTradingLimitsAndEntryRulesQuery["getAllEntryRules"]>[number];
type Description = "__typename" | "id" | "name" | "active" | "description";

/** The limits for entries of one game mode and game type. */
export type EntryRule = Omit<ReportedRule, Description> & Partial<Pick<ReportedRule, Description>>;

/**
 * Used until the rules have loaded. It has no id, by which `hasEntryRules` recognises it. It contains strings instead of members of the
 * enumerations, which needn't load before the first screen.
 */
export const DEFAULT_ENTRY_RULE: EntryRule = {
  minNumberOfPicks: 0,
  maxNumberOfPicks: 0,
  minNumberOfTeams: 0,
  maxNumberOfPicksForType: [],
  gameType: "HOUSE",
  gameMode: "PERFECT",
};

type EntryRules = {
  allEntryRules: EntryRule[];
  actions: { setAllEntryRules: (allEntryRules: EntryRule[]) => void };
};

/** The entry rules of the user's jurisdiction. They aren't stored on the device, so each start of the app fetches them. */
export const useGlobalState = create<EntryRules>((set) => ({
  allEntryRules: [DEFAULT_ENTRY_RULE],
  actions: { setAllEntryRules: (allEntryRules) => set({ allEntryRules }) },
}));

export const useAllEntryRules = () => useGlobalState(({ allEntryRules }) => allEntryRules);

export const getAllEntryRules = () => useGlobalState.getState().allEntryRules;

/** Whether the rules have loaded. Until then no player can be picked. */
export const hasEntryRules = (rules: readonly EntryRule[]) => rules.some(({ id }) => id);
