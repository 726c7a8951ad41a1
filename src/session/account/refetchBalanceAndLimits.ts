import { refetchAfterChange } from "../../foundation/rest/queryClient";
import { balancesKey } from "../wallet/activeWallet";
import { useWalletStore } from "../wallet/walletStore";
import { authUserKeys, userLimitsKeys } from "./userKeys";

export function refetchBalances() {
  void refetchAfterChange(balancesKey);
  // No component observes this query, so it is only refetched above if it was running.
  void useWalletStore.getState().actions.loadUserWallet();
}

/** Refetches the balances and what the account still allows. Call it after every payment and wager. */
export function refetchBalanceAndLimits() {
  refetchBalances();
  void refetchAfterChange(userLimitsKeys.limits());
  void refetchAfterChange(authUserKeys.config());
}
