import { useEffect, useEffectEvent, useState } from "react";
import type { Currency, GameMode } from "../../../foundation/graphql/enumerations";
import { useWallet } from "../../../session/wallet/playedWallet";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { isStakeJudged } from "../../slip/terms";
import { useBetslipActions } from "../../slip/useBetslipActions";
import { useUnanswered } from "../../slip/useUnanswered";
import { useAmountCheck } from "../useAmountCheck";

type Question = { gameMode: GameMode; amount: number; currency: Currency; isInFront: boolean };

/**
 * Has the service judge the lineup with every amount that is typed. Its answer counts for that amount in that currency
 * alone.
 */
export function useJudgedAmount({ gameMode, amount, currency, isInFront }: Question) {
  const { validatePicks } = useBetslipActions();
  const check = useAmountCheck(gameMode);
  const { wallet, walletLoading, realMoneyTotal, kivoBucks, actions } = useWallet();
  const validation = useBetslipStore(({ validationData }) => validationData[gameMode].betValidation);
  const isValidating = useBetslipStore(({ validating }) => validating);
  const hasPicks = useBetslipStore(({ betslip }) => betslip.length > 0);
  const hasBalance = realMoneyTotal > 0 || kivoBucks > 0;

  const [attempt, setAttempt] = useState(1);
  const ask = useEffectEvent(() => validatePicks({ picks: useBetslipStore.getState().betslip, amount, currency }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: other money and another attempt are reasons to ask again
  useEffect(() => {
    if (!isInFront || !hasBalance) return;
    // The digit is drawn first. An idle moment would come too late: the button's spinner keeps the screen busy.
    const asking = setTimeout(ask);
    return () => clearTimeout(asking);
  }, [amount, currency, isInFront, hasBalance, realMoneyTotal, attempt]);

  const isAnswered = useBetslipStore((slip) => isStakeJudged(slip, { amount, currency }));
  const isUnanswered = useUnanswered(isAnswered);
  const areBalancesLost = !wallet && !walletLoading;
  return {
    ...check(amount, currency),
    validation,
    isValidating,
    isAnswered,
    isUnanswered: areBalancesLost || (isUnanswered && hasPicks && hasBalance),
    askAgain: () => (areBalancesLost ? void actions.loadUserWallet() : setAttempt(attempt + 1)),
    wallet,
    realMoneyTotal,
    kivoBucks,
    hasBalance,
  };
}

export type JudgedAmount = ReturnType<typeof useJudgedAmount>;
