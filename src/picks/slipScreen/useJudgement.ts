import { useBetslipStore } from "../slip/pickSlipStore";
import { isLineupJudged } from "../slip/terms";
import { useUnanswered } from "../slip/useUnanswered";

/**
 * What can be told of the lineup. While a changed one is judged, the game modes stay, without their terms; "unknown" is
 * one of which the service has said nothing yet, and "unanswered" one of which it says nothing at all.
 */
export function useJudgement(): "known" | "unknown" | "unanswered" {
  const isUnknown = useBetslipStore(({ judged }) => judged === undefined);
  const isUnanswered = useUnanswered(useBetslipStore(isLineupJudged));
  if (isUnanswered) return "unanswered";
  return isUnknown ? "unknown" : "known";
}
