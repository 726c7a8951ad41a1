import { useRetries } from "../../foundation/effects/requests";
import { useBetslipStore } from "../slip/pickSlipStore";
import { useBetslipActions } from "../slip/useBetslipActions";
import { useValidationState } from "../slip/useBetslipData";
import { getPicksWithStake } from "../slip/validatePicks";

/** Repeats the lineup's validation until it succeeds. */
export function useValidationRetry() {
  const { validatePicks } = useBetslipActions();
  const hasPicks = useBetslipStore(({ betslip }) => betslip.length > 0);
  const needsValidation = useValidationState() !== "validated" && hasPicks;
  useRetries({ error: needsValidation }, () => validatePicks(getPicksWithStake(), { runMode: "retry" }));
}
