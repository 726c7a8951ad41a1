import { useEffect, useState } from "react";
import { useBetslipStore } from "./pickSlipStore";

/** In milliseconds. So long something may have changed before the service is asked about it. */
const PAUSE = 500;

/** Whether the service says nothing of what has to be judged: the user has waited long enough, or nobody waits any more. */
export function useUnanswered(isJudged: boolean) {
  const isLeftAlone = useBetslipStore(({ validating }) => !validating) && !isJudged;
  const [isUnanswered, setIsUnanswered] = useState(false);
  useEffect(() => {
    if (!isLeftAlone) return;
    const timer = setTimeout(setIsUnanswered, PAUSE, true);
    return () => {
      clearTimeout(timer);
      setIsUnanswered(false);
    };
  }, [isLeftAlone]);
  return isUnanswered;
}
