import type { Currency, GameMode } from "../../../foundation/graphql/enumerations";
import { useWallet } from "../../../session/wallet/playedWallet";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { useAmountCheck } from "../useAmountCheck";
import { useStakeJudgement } from "../useStakeJudgement";

type Typed = { gameMode: GameMode; amount: number; currency: Currency; isInFront: boolean };

/** Whether what is typed can be played: by the service, the user's money and his own limits. */
export function useJudgedAmount({ gameMode, amount, currency, isInFront }: Typed) {
  const check = useAmountCheck(gameMode);
  const { wallet, walletLoading, realMoneyTotal, kivoBucks, actions } = useWallet();
  const hasBalance = realMoneyTotal > 0 || kivoBucks > 0;
  const { judgement, askAgain } = useStakeJudgement({ amount, currency }, isInFront && hasBalance);
  const areBalancesLost = !wallet && !walletLoading;
  return {
    ...check(amount, currency),
    validation: useBetslipStore(({ validationData }) => validationData[gameMode].betValidation),
    judgement: areBalancesLost ? "failed" : judgement,
    askAgain: areBalancesLost ? () => void actions.loadUserWallet() : askAgain,
    wallet,
    realMoneyTotal,
    kivoBucks,
    hasBalance,
  };
}

export type JudgedAmount = ReturnType<typeof useJudgedAmount>;
