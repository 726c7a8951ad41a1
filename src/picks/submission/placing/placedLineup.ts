import type { PaymentIntent } from "../../../foundation/money/types";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { readIntent } from "./entryMovement";
import { contentOfPicks } from "./findEntries";

/** Whether the slip still holds the lineup of an entry. By now the user may be building the next one. */
export const isOnSlip = (intent: PaymentIntent) =>
  contentOfPicks(useBetslipStore.getState().betslip).join() === readIntent(intent).picks.join();

/** Empties the slip, unless it holds another lineup by now. */
export function clearLineupOf(intent: PaymentIntent | undefined) {
  if (intent && isOnSlip(intent)) useBetslipStore.getState().actions.clearBetslip();
}
