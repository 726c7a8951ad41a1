import { refetchAfterChange } from "../../foundation/rest/queryClient";
import { balancesKey, useActiveWalletStore } from "../wallet/activeWallet";
import { authUserKeys, userLimitsKeys } from "./userKeys";

/** Fails if the balances can't be read; the old ones stay. */
export function refetchBalances() {
  void refetchAfterChange(balancesKey);
  // No component observes this query, so it is only refetched above if it was running.
  return useActiveWalletStore.getState().loadWallets();
}

/** Refetches the balances and what the account still allows. Call it after every payment and wager. */
export function refetchBalanceAndLimits() {
  refetchBalances().catch(() => {}); // the query cache logs it
  void refetchAfterChange(userLimitsKeys.limits());
  void refetchAfterChange(authUserKeys.config());
}
