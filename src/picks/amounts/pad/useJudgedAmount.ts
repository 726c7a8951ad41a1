import { useEffect, useEffectEvent, useState } from "react";
import type { Currency, GameMode } from "../../../foundation/graphql/enumerations";
import { toCents } from "../../../foundation/money/money";
import { useWallet } from "../../../session/wallet/playedWallet";
import { useBetslipStore } from "../../slip/betslipStore";
import { useBetslipActions } from "../../slip/useBetslipActions";
import { useAmountCheck } from "../useAmountCheck";

type Question = { gameMode: GameMode; amount: number; currency: Currency; isInFront: boolean };

/**
 * Has the service judge the lineup with every amount that is typed. Its answer counts for that amount in that currency
 * alone.
 */
export function useJudgedAmount({ gameMode, amount, currency, isInFront }: Question) {
  const { validatePicks } = useBetslipActions();
  const check = useAmountCheck(gameMode);
  const { wallet, realMoneyTotal, kivoBucks } = useWallet();
  const validation = useBetslipStore(({ validationData }) => validationData[gameMode].betValidation);
  const isValidating = useBetslipStore(({ validating }) => validating);
  const hasPicks = useBetslipStore(({ betslip }) => betslip.length > 0);
  const hasBalance = realMoneyTotal > 0 || kivoBucks > 0;

  const question = `${amount} ${currency}`;
  /** What the service has been asked to the end, whether it has answered or not. */
  const [asked, setAsked] = useState<string>();
  const [attempt, setAttempt] = useState(1);
  const ask = useEffectEvent(() => validatePicks({ picks: useBetslipStore.getState().betslip, amount, currency }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: other money and another attempt are reasons to ask again
  useEffect(() => {
    if (!isInFront || !hasBalance) return;
    let isCurrent = true;
    setAsked(undefined);
    // The digit is drawn first. An idle moment would come too late: the button's spinner keeps the screen busy.
    const asking = setTimeout(async () => {
      await ask();
      if (isCurrent) setAsked(question);
    });
    return () => {
      isCurrent = false;
      clearTimeout(asking);
    };
  }, [question, isInFront, hasBalance, realMoneyTotal, attempt]);

  const isAnswered =
    !!validation &&
    toCents(validation.amount ?? amount) === toCents(amount) &&
    (validation.currency ?? currency) === currency;
  return {
    ...check(amount, currency),
    validation,
    isValidating,
    isAnswered,
    /** There was no answer, and nobody waits for one any more. */
    isUnanswered: hasPicks && !isAnswered && !isValidating && asked === question,
    askAgain: () => setAttempt(attempt + 1),
    wallet,
    realMoneyTotal,
    kivoBucks,
    hasBalance,
  };
}

export type JudgedAmount = ReturnType<typeof useJudgedAmount>;
