import { createPersistedStore } from "../foundation/stores/persistedStore";
import { clearWithUser } from "../foundation/stores/userData";
import type { GetTradingLimitsAndEntryRulesQuery } from "./entryRules/documents";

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

type GlobalState = {
  allEntryRules: EntryRule[];
  hydrated: boolean;
  /** Names the user at the service that scans identity documents. */
  applicantId: string;
  actions: {
    setAllEntryRules: (allEntryRules: EntryRule[]) => void;
    setApplicantId: (applicantId: string) => void;
  };
};

/** The rules of Picks entries, and the user's running ID scan. */
export const useGlobalState = createPersistedStore<GlobalState>(
  // Every start asks for the rules anew.
  { name: "global-storage", version: 2, leaveOut: ["allEntryRules"] },
  (set) => ({
    allEntryRules: [DEFAULT_ENTRY_RULE],
    hydrated: false,
    applicantId: "",
    actions: {
      setAllEntryRules: (allEntryRules) => set({ allEntryRules }),
      setApplicantId: (applicantId) => set({ applicantId }),
    },
  }),
);

/** Whether the service has told them. Without them nobody can pick. */
export const hasEntryRules = ({ allEntryRules }: Pick<GlobalState, "allEntryRules">) =>
  allEntryRules.some(({ id }) => id);

clearWithUser(() => useGlobalState.getState().actions.setApplicantId(""));
