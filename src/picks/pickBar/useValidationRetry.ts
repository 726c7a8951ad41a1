import { useRetries } from "../../foundation/effects/requests";
import { useBetslipStore } from "../slip/pickSlipStore";
import { useBetslipActions } from "../slip/useBetslipActions";
import { useValidationState } from "../slip/useBetslipData";
import { getPicksWithStake } from "../slip/validatePicks";

/** Retries the lineup's validation after the connection was lost. */
export function useValidationRetry() {
  const { validatePicks } = useBetslipActions();
  const hasPicks = useBetslipStore(({ betslip }) => betslip.length > 0);
  const needsValidation = useValidationState() !== "validated" && hasPicks;
  useRetries(needsValidation, () => validatePicks(getPicksWithStake(), { runMode: "retry" }));
}
