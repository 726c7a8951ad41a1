import { useEffect } from "react";
import type { Currency, GameMode } from "../../../foundation/graphql/enumerations";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { useBetslipActions } from "../../slip/useBetslipActions";
import { getSlipQuestion } from "../../slip/validatePicks";

/**
 * The service's limits differ by currency, and the slip has asked for those of its own. Has it asked for another one's
 * while that is chosen. Gives whether they are known, or nobody waits for them any more.
 */
export function useLimitsIn(currency: Currency, gameMode: GameMode) {
  const { validatePicks } = useBetslipActions();
  useEffect(() => {
    const question = getSlipQuestion();
    if (question.currency === currency) return;
    void validatePicks({ ...question, currency });
    return () => void validatePicks(getSlipQuestion(), { runMode: "ignoreIfRunning" });
  }, [currency, validatePicks]);
  return useBetslipStore(({ validating, validationData }) => {
    const judged = validationData[gameMode].betValidation?.currency ?? currency;
    return judged === currency || !validating;
  });
}
