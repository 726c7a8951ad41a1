import { useCallback, useState } from "react";
import { useResumeEffect } from "../foundation/effects/resumeEffects";
import { tellNews } from "../foundation/money/telling";

/**
 * Tells how payments have ended of which the player hasn't heard, each time the screen comes to the front. Only for screens
 * on which nobody is in the middle of another payment. Gives whether it has looked for the first time.
 */
export function usePaymentNews() {
  const [hasLooked, setHasLooked] = useState(false);
  useResumeEffect(
    useCallback(() => {
      let isInFront = true;
      void tellNews(() => isInFront).then(() => setHasLooked(true));
      return () => {
        isInFront = false;
      };
    }, []),
  );
  return hasLooked;
}
