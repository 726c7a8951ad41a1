import { useRetries } from "../../foundation/effects/useRetries";
import { useBetslipStore } from "../slip/pickSlipStore";
import { isLineupJudged } from "../slip/terms";
import { useBetslipActions } from "../slip/useBetslipActions";
import { getSlipQuestion } from "../slip/validatePicks";

/** Has the service judge the lineup again where the connection was lost over it. */
export function useJudgedAgain() {
  const { validatePicks } = useBetslipActions();
  const isLost = useBetslipStore((slip) => slip.betslip.length > 0 && !slip.validating && !isLineupJudged(slip));
  useRetries(isLost, () => validatePicks(getSlipQuestion(), { runMode: "ignoreIfRunning" }));
}
