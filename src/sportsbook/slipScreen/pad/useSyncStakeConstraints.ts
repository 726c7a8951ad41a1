import { useLayoutEffect } from "react";
import { useUserLimits } from "../../../session/account/userLimits";
import { useWalletStore } from "../../../session/wallet/walletStore";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { usePricedSlip } from "../../betslip/hooks";
import { marketsKeyOf } from "../../betslip/pricedSlip";
import { useBetStakeLimit } from "../../slipCards/useBetStakeLimit";

const { updateStakeConstraints, updateStakeLimit } = useSbkBetSlipStore.getState().actions;

const none: never[] = [];

function useSyncWalletAndLimits() {
  const { data: limits = none } = useUserLimits();
  const areBalancesKnown = useWalletStore(({ wallet }) => wallet !== null);
  const walletCashBalance = useWalletStore(({ realMoneyTotal }) => realMoneyTotal);
  const walletKivoBucksBalance = useWalletStore(({ kivoBucks }) => kivoBucks);
  useLayoutEffect(() => {
    if (areBalancesKnown) updateStakeConstraints({ walletCashBalance, walletKivoBucksBalance, limits });
  }, [areBalancesKnown, walletCashBalance, walletKivoBucksBalance, limits]);
}

function useSyncMarketLimit() {
  const betId = useSbkBetSlipStore(({ editBetId }) => editBetId);
  const marketsKey = usePricedSlip(({ bets }) => marketsKeyOf(bets[betId ?? ""] ?? { legs: [] }));
  const { data: limit } = useBetStakeLimit(marketsKey);
  useLayoutEffect(() => {
    if (limit !== undefined) updateStakeLimit(marketsKey, limit);
  }, [marketsKey, limit]);
}

/**
 * Copies balances and limits to the slip's store, and keeps them up to date. If a new one changes what the button does, the store
 * ignores presses until the user has had time to read the button.
 */
export function useSyncStakeConstraints() {
  useSyncWalletAndLimits();
  useSyncMarketLimit();
}
