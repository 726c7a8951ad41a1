import { useCallback, useState } from "react";
import { useResumeEffect } from "../foundation/effects/resumeEffects";
import { notifyOfOutcomes } from "../foundation/money/outcomes";

/** In ms. */
const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 5 * 60_000;

/**
 * Shows the outcome of payments that the user hasn't read, each time the screen comes to the front. While payments are
 * pending, it keeps looking, less and less often. Only for screens on which nobody is in the middle of another payment.
 * Returns whether it has looked for the first time.
 */
export function usePaymentNews() {
  const [hasLooked, setHasLooked] = useState(false);
  useResumeEffect(
    useCallback(() => {
      let timer: ReturnType<typeof setTimeout> | undefined;
      let isInFront = true;
      async function look(pause: number) {
        const isAnyPending = await notifyOfOutcomes(() => isInFront);
        setHasLooked(true);
        const nextPause = Math.min(2 * pause, LONGEST_PAUSE);
        if (isAnyPending && isInFront) timer = setTimeout(() => look(nextPause), pause);
      }
      void look(FIRST_PAUSE);
      return () => {
        isInFront = false;
        clearTimeout(timer);
      };
    }, []),
  );
  return hasLooked;
}

/** The same for a screen that looks only now and then. */
export function PaymentNews() {
  usePaymentNews();
  return null;
}
