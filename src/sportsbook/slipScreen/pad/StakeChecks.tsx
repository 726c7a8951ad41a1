import { useLayoutEffect } from "react";
import { activeLimitsSelector, useUserLimits } from "../../../session/account/userLimits";
import { useWalletStore } from "../../../session/wallet/playedWallet";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { isBetKivoBucks } from "../../betslip/calculations";
import { totalCashStakeSelector, totalKivoBucksStakeSelector } from "../../betslip/selectors";
import { validateStakeInput, validateTotalStake } from "../../betslip/stakeRules";
import { useBetStakeLimit } from "../../slipCards/useBetStakeLimit";

const { updateStakeInputErrors, updateTotalStakeErrors } = useSbkBetSlipStore.getState().actions;

const none: never[] = [];
const singleWagers = activeLimitsSelector("SINGLE_WAGER");
const wagers = activeLimitsSelector("WAGER");

const useBalances = () => ({
  walletCashBalance: useWalletStore(({ realMoneyTotal }) => realMoneyTotal),
  walletKivoBucksBalance: useWalletStore(({ kivoBucks }) => kivoBucks),
});

function useStakeInputValidation() {
  const betId = useSbkBetSlipStore(({ editBetId }) => editBetId);
  const betStake = useSbkBetSlipStore(({ bets }) => bets[betId ?? ""]?.stake);
  const isKivoBucks = useSbkBetSlipStore((state) => isBetKivoBucks(betId ?? "", state));
  const { data: limits = none } = useUserLimits({ select: singleWagers });
  const { data: stakeLimit } = useBetStakeLimit(betId, { enabled: true });
  const { walletCashBalance, walletKivoBucksBalance } = useBalances();
  useLayoutEffect(() => {
    if (betId === null || betStake === undefined) return;
    const balances = { walletCashBalance, walletKivoBucksBalance };
    const error = betStake ? validateStakeInput({ ...balances, betStake, isKivoBucks, limits, stakeLimit }) : undefined;
    updateStakeInputErrors(betId, error);
  }, [betId, betStake, isKivoBucks, limits, stakeLimit, walletCashBalance, walletKivoBucksBalance]);
}

function useTotalStakeValidation() {
  const totalCashStake = useSbkBetSlipStore(totalCashStakeSelector);
  const totalKivoBucksStake = useSbkBetSlipStore(totalKivoBucksStakeSelector);
  const { data: limits = none } = useUserLimits({ select: wagers });
  const { walletCashBalance, walletKivoBucksBalance } = useBalances();
  useLayoutEffect(() => {
    const balances = { walletCashBalance, walletKivoBucksBalance };
    updateTotalStakeErrors(validateTotalStake({ ...balances, totalCashStake, totalKivoBucksStake, limits }));
  }, [totalCashStake, totalKivoBucksStake, limits, walletCashBalance, walletKivoBucksBalance]);
}

/** Judges each stake as it is typed, and all of them together. Draws nothing, so that nothing else is drawn for it. */
export function StakeChecks() {
  useStakeInputValidation();
  useTotalStakeValidation();
  return null;
}
