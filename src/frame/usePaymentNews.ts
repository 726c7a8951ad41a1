import { useState } from "react";
import { begunPayments } from "../foundation/money/moving";
import { notifyOfOutcomes } from "../foundation/money/outcomes";
import { useSource } from "../foundation/source";
import { useLookAgain } from "./useLookAgain";

/**
 * Shows the outcome of payments that the user hasn't read, each time the screen comes to the front. While payments are
 * pending, it keeps looking, less and less often. Only for screens on which nobody is in the middle of another payment.
 * Returns whether it has looked for the first time.
 */
export function usePaymentNews() {
  const [hasLooked, setHasLooked] = useState(false);
  // A link may have led here before the payment went out.
  const begun = useSource(begunPayments, (count) => count);
  useLookAgain(`payment ${begun}`, async (isInFront) => {
    const isAnyPending = await notifyOfOutcomes(isInFront);
    setHasLooked(true);
    return isAnyPending;
  });
  return hasLooked;
}

/** The same for a screen that looks only now and then. */
export function PaymentNews() {
  usePaymentNews();
  return null;
}
