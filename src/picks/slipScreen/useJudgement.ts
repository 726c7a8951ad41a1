import { useEffect, useState } from "react";
import { isLineupJudged, useBetslipStore } from "../slip/betslipStore";

/** For so long a lineup may have changed before somebody asks about it. */
const PAUSE = 500;

/**
 * What can be told of the lineup. While a changed one is judged, that is what held before; "unknown" is one of which the
 * service has said nothing yet, and "unanswered" one of which it says nothing at all.
 */
export function useJudgement(): "known" | "unknown" | "unanswered" {
  const isLeftAlone = useBetslipStore((state) => !state.validating && !isLineupJudged(state));
  const isUnknown = useBetslipStore(({ judgedLineup }) => judgedLineup === undefined);
  const [isUnanswered, setIsUnanswered] = useState(false);
  useEffect(() => {
    if (!isLeftAlone) return;
    const timer = setTimeout(setIsUnanswered, PAUSE, true);
    return () => {
      clearTimeout(timer);
      setIsUnanswered(false);
    };
  }, [isLeftAlone]);
  if (isUnanswered) return "unanswered";
  return isUnknown ? "unknown" : "known";
}
