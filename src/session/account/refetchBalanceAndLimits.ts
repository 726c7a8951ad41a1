import { refetchAfterChange } from "../../foundation/rest/queryClient";
import { useWalletStore } from "../wallet/walletStore";
import { authUserKeys, userLimitsKeys } from "./userKeys";

/** Refetches the balances and what the account still allows. Call it after every payment and wager. */
export function refetchBalanceAndLimits() {
  const { walletLoading, actions } = useWalletStore.getState();
  const balanceRequest = actions.loadUserWallet();
  // If the balances were loading already, that request is `balanceRequest`, and its response may be older than the payment.
  if (walletLoading) void balanceRequest.then(actions.loadUserWallet);
  void refetchAfterChange(userLimitsKeys.limits());
  void refetchAfterChange(authUserKeys.config());
}
