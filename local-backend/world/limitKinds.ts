import type { limitTypes as appLimitTypes } from "../../src/foundation/answers/limits.ts";

/** What an amount is for. */
export type Spending = "deposit" | "entry" | "bet";

type LimitKind = {
  holds: readonly Spending[];
  /** Whether it applies to each amount separately, not to the sum of its period. */
  isPerAmount: boolean;
  /** Whether it has separate amounts for a day, a week and a month. */
  hasPeriods: boolean;
};

export type LimitType = (typeof appLimitTypes)[number];

/** The limits that users can set, by the names that the account service gives them. */
export const limitKinds: Record<LimitType, LimitKind> = {
  DEPOSIT: { holds: ["deposit"], isPerAmount: false, hasPeriods: true },
  LOSE: { holds: [], isPerAmount: false, hasPeriods: true },
  WAGER: { holds: ["entry", "bet"], isPerAmount: false, hasPeriods: true },
  SINGLE_WAGER: { holds: ["entry", "bet"], isPerAmount: true, hasPeriods: false },
};

export const limitTypes = Object.keys(limitKinds) as LimitType[];
