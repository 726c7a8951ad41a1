import { useEffect, useEffectEvent } from "react";
import { useBetslipActions } from "../slip/useBetslipActions";
import { useJudgement } from "../slip/useBetslipData";
import { getSlipQuestion } from "../slip/validatePicks";
import type { Stake } from "../slip/validationState";

/** Has the service judge the lineup for a stake that is being chosen. Two at once would replace each other's question. */
export function useStakeJudgement(stake: Partial<Stake>, isInFront: boolean) {
  const { validatePicks } = useBetslipActions();
  const judgement = useJudgement(stake);
  const askAgain = () => void validatePicks({ ...getSlipQuestion(), ...stake });
  const ask = useEffectEvent(askAgain);
  const isDue = isInFront && judgement === "unasked";
  // biome-ignore lint/correctness/useExhaustiveDependencies: each stake is another question
  useEffect(() => {
    if (!isDue) return;
    // The digit is drawn first. An idle moment would come too late: the button's spinner keeps the screen busy.
    const asking = setTimeout(ask);
    return () => clearTimeout(asking);
  }, [isDue, stake.amount, stake.currency]);
  return { judgement, askAgain };
}
