import { useState } from "react";
import { startedPayments } from "../foundation/money/activity";
import { notifyOfOutcomes } from "../foundation/money/outcomes";
import { useSource } from "../foundation/ports";
import { usePolling } from "./usePolling";

/**
 * Shows the outcomes of payments that the user hasn't read, whenever the screen is focused. While payments are pending,
 * it keeps checking at growing intervals. Only for screens on which the user isn't in the middle of another payment.
 * Returns whether the first check has ended.
 */
export function useShowUnreadOutcomes() {
  const [hasChecked, setHasChecked] = useState(false);
  // A new payment starts the polling again: a link may have opened this screen before the payment was sent.
  const paymentCount = useSource(startedPayments, (count) => count);
  usePolling(`payment ${paymentCount}`, async (isInFront) => {
    const shouldPollAgain = await notifyOfOutcomes(isInFront);
    setHasChecked(true);
    return shouldPollAgain;
  });
  return hasChecked;
}

/** `useShowUnreadOutcomes` as a component, for screens that only sometimes use it. */
export function ShowUnreadOutcomes() {
  useShowUnreadOutcomes();
  return null;
}
