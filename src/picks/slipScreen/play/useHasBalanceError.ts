import { useWalletStore } from "../../../session/wallet/playedWallet";
import { useQuickAmountsSheetFeatureFlag } from "../../amounts/quickAmounts";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { getSelectedGameModes } from "../../slip/picks";

/** Whether more is put on the entry than the user has. Until the balances have been read nobody knows. */
export function useHasBalanceError() {
  const isWanted = useQuickAmountsSheetFeatureFlag();
  const [gameMode] = getSelectedGameModes(useBetslipStore(({ plays }) => plays));
  const { checkForBalanceError } = useBetslipStore.getState().actions;
  return useWalletStore(({ wallet }) => isWanted && !!wallet && !!gameMode && checkForBalanceError(gameMode));
}
