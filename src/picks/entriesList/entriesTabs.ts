import type { EntryFilteringCriteria } from "../graphql/documents";

/** What a tab lists: entries with a status, or with a result. */
export type Section = EntryFilteringCriteria & { label: string };

export const sections = {
  "Entries-OPEN": { label: "Open", status: "PENDING" },
  "Entries-CLOSED": { label: "Closed", status: "SETTLED" },
  "Entries-WON": { label: "Won", result: "WIN" },
  "Entries-LOST": { label: "Lost", result: "LOSS" },
} satisfies Record<string, Section>;

export type EntriesTabs = Record<keyof typeof sections, { currentSection: Section }>;
