import { useRetries } from "../../foundation/effects/useRetries";
import { useBetslipStore } from "../slip/pickSlipStore";
import { useBetslipActions } from "../slip/useBetslipActions";
import { useJudgement } from "../slip/useBetslipData";
import { getSlipQuestion } from "../slip/validatePicks";

/** Retries the lineup's validation after the connection was lost. */
export function useValidationRetry() {
  const { validatePicks } = useBetslipActions();
  const hasPicks = useBetslipStore(({ betslip }) => betslip.length > 0);
  const isUnanswered = useJudgement() !== "answered" && hasPicks;
  useRetries(isUnanswered, () => validatePicks(getSlipQuestion(), { runMode: "retry" }));
}
