import type { OutcomeNotice } from "../../foundation/money/types";
import type { getBetSummary } from "./submitted";

/**
 * One of them is called, once. Neither is when the user has left or the slip was emptied. The message that shows the outcome
 * acknowledges the `notice`; without one there is nothing to acknowledge.
 */
export type PlacementReports = {
  /** Nothing was placed, unless it is a `BetOutcomeUnknownError`. */
  onError: (error: unknown, notice?: OutcomeNotice) => void;
  /** The service has decided: it has confirmed all bets, or rejected at least one. */
  onComplete: (success: boolean, summary?: ReturnType<typeof getBetSummary>, notice?: OutcomeNotice) => void;
};
