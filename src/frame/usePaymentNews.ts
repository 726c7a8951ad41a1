import { useCallback, useState } from "react";
import { useResumeEffect } from "../foundation/effects/resumeEffects";
import { tellNews } from "../foundation/money/telling";

/**
 * Tells how payments have ended of which the player hasn't heard, each time the screen comes to the front. Only for screens
 * on which nobody is in the middle of another payment. Gives whether it has looked for the first time. It looks again after so
 * many milliseconds, if any, and then less and less often.
 */
export function usePaymentNews(lookAgainAfter?: number) {
  const [hasLooked, setHasLooked] = useState(false);
  useResumeEffect(
    useCallback(() => {
      let isInFront = true;
      async function look(pause?: number) {
        await tellNews(() => isInFront);
        setHasLooked(true);
        if (pause && isInFront) setTimeout(() => isInFront && look(2 * pause), pause);
      }
      void look(lookAgainAfter);
      return () => {
        isInFront = false;
      };
    }, [lookAgainAfter]),
  );
  return hasLooked;
}
