import { useRetries } from "../../foundation/effects/useRetries";
import { useBetslipStore } from "../slip/pickSlipStore";
import { useBetslipActions } from "../slip/useBetslipActions";
import { useJudgement } from "../slip/useBetslipData";
import { getSlipQuestion } from "../slip/validatePicks";

/** Has the service judge the lineup again where the connection was lost over it. */
export function useJudgedAgain() {
  const { validatePicks } = useBetslipActions();
  const hasPicks = useBetslipStore(({ betslip }) => betslip.length > 0);
  const isLost = useJudgement() !== "answered" && hasPicks;
  useRetries(isLost, () => validatePicks(getSlipQuestion(), { runMode: "retry" }));
}
