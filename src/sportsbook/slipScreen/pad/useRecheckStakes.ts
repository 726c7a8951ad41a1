import { useLayoutEffect } from "react";
import { useUserLimits } from "../../../session/account/userLimits";
import { useActiveWalletStore } from "../../../session/wallet/activeWallet";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { usePricedSlip } from "../../betslip/hooks";
import { marketsKeyOf } from "../../betslip/pricedSlip";
import { useBetStakeLimit } from "../../betslip/stakeConstraints";

const { recheckStakes } = useSbkBetSlipStore.getState().actions;

/** Loads the limits for the slip, and checks its stakes again whenever balances or limits change. */
export function useRecheckStakes() {
  const wallet = useActiveWalletStore(({ wallets }) => wallets.betting);
  const { data: limits } = useUserLimits();
  const betId = useSbkBetSlipStore(({ editBetId }) => editBetId);
  const marketsKey = usePricedSlip(({ bets }) => marketsKeyOf(bets[betId ?? ""] ?? { legs: [] }));
  const { data: stakeLimit } = useBetStakeLimit(marketsKey);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the slip reads these values itself
  useLayoutEffect(recheckStakes, [wallet, limits, stakeLimit]);
}
