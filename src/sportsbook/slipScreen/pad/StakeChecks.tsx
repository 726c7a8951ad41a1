import { useLayoutEffect } from "react";
import { useUserLimits } from "../../../session/account/userLimits";
import { useWalletStore } from "../../../session/wallet/playedWallet";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { useOffer } from "../../betslip/hooks";
import { marketsKeyOf } from "../../betslip/offer";
import { useBetStakeLimit } from "../../slipCards/useBetStakeLimit";

const { updateStakeConstraints, updateStakeLimit } = useSbkBetSlipStore.getState().actions;

const none: never[] = [];

function useCopyStakeConstraints() {
  const { data: limits = none } = useUserLimits();
  const areBalancesKnown = useWalletStore(({ wallet }) => wallet !== null);
  const walletCashBalance = useWalletStore(({ realMoneyTotal }) => realMoneyTotal);
  const walletKivoBucksBalance = useWalletStore(({ kivoBucks }) => kivoBucks);
  useLayoutEffect(() => {
    if (areBalancesKnown) updateStakeConstraints({ walletCashBalance, walletKivoBucksBalance, limits });
  }, [areBalancesKnown, walletCashBalance, walletKivoBucksBalance, limits]);
}

/** Of the bet whose stake is typed. */
function useTellStakeLimit() {
  const betId = useSbkBetSlipStore(({ editBetId }) => editBetId);
  const marketsKey = useOffer(({ bets }) => marketsKeyOf(bets[betId ?? ""] ?? { legs: [] }));
  const { data: limit } = useBetStakeLimit(marketsKey);
  useLayoutEffect(() => {
    if (limit !== undefined) updateStakeLimit(marketsKey, limit);
  }, [marketsKey, limit]);
}

/** Tells the slip what may be staked, by which it judges all stakes. Draws nothing, so that nothing else is drawn for it. */
export function StakeChecks() {
  useCopyStakeConstraints();
  useTellStakeLimit();
  return null;
}
