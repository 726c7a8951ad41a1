import { create } from "zustand";
import type { GetTradingLimitsAndEntryRulesQuery } from "./documents";

type ReportedRule = NonNullable<GetTradingLimitsAndEntryRulesQuery["getAllEntryRules"]>[number];
type Description = "__typename" | "id" | "name" | "active" | "description";

/** What an entry of one game mode and game type may hold. */
export type EntryRule = Omit<ReportedRule, Description> & Partial<Pick<ReportedRule, Description>>;

/** Stands in until the rules are known. Texts do here: the table of all enumerations would load before the first screen. */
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

/** The rules of entries where the user is. Every start asks for them anew. */
export const useGlobalState = create<EntryRules>((set) => ({
  allEntryRules: [DEFAULT_ENTRY_RULE],
  actions: { setAllEntryRules: (allEntryRules) => set({ allEntryRules }) },
}));

export const useAllEntryRules = () => useGlobalState(({ allEntryRules }) => allEntryRules);

/** As they are known at this moment. */
export const getAllEntryRules = () => useGlobalState.getState().allEntryRules;

/** Whether the service has told them. Without them nobody can pick. */
export const hasEntryRules = (rules: readonly EntryRule[]) => rules.some(({ id }) => id);
