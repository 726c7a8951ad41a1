/** What an amount is for. */
export type Spending = "deposit" | "entry" | "bet";

type LimitKind = {
  holds: readonly Spending[];
  /** Whether it holds each amount by itself. Otherwise it holds the sum of its period. */
  isPerAmount: boolean;
  /** Whether it is set for a day, a week and a month, each by itself. */
  hasPeriods: boolean;
};

/** The limits that users can set, by the names that the account service gives them. */
const kinds = {
  DEPOSIT: { holds: ["deposit"], isPerAmount: false, hasPeriods: true },
  LOSE: { holds: [], isPerAmount: false, hasPeriods: true },
  WAGER: { holds: ["entry", "bet"], isPerAmount: false, hasPeriods: true },
  SINGLE_WAGER: { holds: ["entry", "bet"], isPerAmount: true, hasPeriods: false },
} satisfies Record<string, LimitKind>;

export type LimitType = keyof typeof kinds;
export const limitKinds: Record<LimitType, LimitKind> = kinds;
export const limitTypes = Object.keys(kinds) as LimitType[];
