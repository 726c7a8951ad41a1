import type { BetsTab } from "../betslip/placedBets";

/** What a tab lists, and the word for it in texts. */
type Section = { tab: BetsTab; tabType: "open" | "settled" | "won" | "lost" };

export const sections = {
  "Bet-open": { tab: "Open", tabType: "open" },
  "Bet-settled": { tab: "Settled", tabType: "settled" },
  "Bet-won": { tab: "Won", tabType: "won" },
  "Bet-lost": { tab: "Lost", tabType: "lost" },
} satisfies Record<string, Section>;

export type BetsTabs = Record<keyof typeof sections, Section>;
