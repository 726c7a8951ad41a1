import { useLayoutEffect } from "react";
import { useUserLimits } from "../../../session/account/userLimits";
import { useWalletStore } from "../../../session/wallet/playedWallet";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { useOffer } from "../../betslip/hooks";
import { marketsKeyOf } from "../../betslip/offer";
import { useBetStakeLimit } from "../../slipCards/useBetStakeLimit";

const { updateStakeConstraints, updateStakeLimit } = useSbkBetSlipStore.getState().actions;

const none: never[] = [];

/** Copies the balances and the user's own limits. */
function useWalletAndLimits() {
  const { data: limits = none } = useUserLimits();
  const areBalancesKnown = useWalletStore(({ wallet }) => wallet !== null);
  const walletCashBalance = useWalletStore(({ realMoneyTotal }) => realMoneyTotal);
  const walletKivoBucksBalance = useWalletStore(({ kivoBucks }) => kivoBucks);
  useLayoutEffect(() => {
    if (areBalancesKnown) updateStakeConstraints({ walletCashBalance, walletKivoBucksBalance, limits });
  }, [areBalancesKnown, walletCashBalance, walletKivoBucksBalance, limits]);
}

/** Copies the stake limit of the markets in the bet that is being edited. */
function useMarketLimit() {
  const betId = useSbkBetSlipStore(({ editBetId }) => editBetId);
  const marketsKey = useOffer(({ bets }) => marketsKeyOf(bets[betId ?? ""] ?? { legs: [] }));
  const { data: limit } = useBetStakeLimit(marketsKey);
  useLayoutEffect(() => {
    if (limit !== undefined) updateStakeLimit(marketsKey, limit);
  }, [marketsKey, limit]);
}

/**
 * Keeps the slip informed of what may be staked. The slip's store needs a copy: after a change that affects its button, it
 * ignores presses until the user could read it.
 */
export function useSyncStakeConstraints() {
  useWalletAndLimits();
  useMarketLimit();
}
