import { readAnew } from "../../foundation/rest/queryClient";
import { useWalletStore } from "../wallet/playedWallet";
import { authUserKeys, userLimitsKeys } from "./userKeys";

/** Refetches the balances and what the account still allows. Call it after every wager, including refused ones. */
export function readMoneyAgain() {
  const { walletLoading, actions } = useWalletStore.getState();
  const reading = actions.loadUserWallet();
  // The response already under way may be older than the wager.
  if (walletLoading) void reading.then(actions.loadUserWallet);
  void readAnew(userLimitsKeys.limits());
  void readAnew(authUserKeys.config());
}
