import type { limitTypes as appLimitTypes } from "../../src/foundation/responses/limits.ts";

/** What an amount is for. */
export type Spending = "deposit" | "entry" | "bet";

type LimitKind = {
  appliesTo: readonly Spending[];
  /** Whether it applies to each stake separately, not to the sum of its period. */
  isForSingleStakes: boolean;
  /** Whether it has separate amounts for a day, a week and a month. */
  hasPeriods: boolean;
};

export type LimitType = (typeof appLimitTypes)[number];

/** The limits that users can set, by the names that the account service gives them. */
export const limitKinds: Record<LimitType, LimitKind> = {
  DEPOSIT: { appliesTo: ["deposit"], isForSingleStakes: false, hasPeriods: true },
  // Users can set a loss limit, but the back end never applies it.
  LOSE: { appliesTo: [], isForSingleStakes: false, hasPeriods: true },
  WAGER: { appliesTo: ["entry", "bet"], isForSingleStakes: false, hasPeriods: true },
  SINGLE_WAGER: { appliesTo: ["entry", "bet"], isForSingleStakes: true, hasPeriods: false },
};

export const limitTypes = Object.keys(limitKinds) as LimitType[];
