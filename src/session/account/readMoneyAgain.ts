import { readAnew } from "../../foundation/rest/queryClient";
import { useWalletStore } from "../wallet/playedWallet";
import { authUserKeys, userLimitsKeys } from "./userKeys";

/** For after a wager, also a refused one: what the user has left to play with, and what the account still allows. */
export function readMoneyAgain() {
  const { walletLoading, actions } = useWalletStore.getState();
  const reading = actions.loadUserWallet();
  // An answer that was under way already may be from before.
  if (walletLoading) void reading.then(actions.loadUserWallet);
  void readAnew(userLimitsKeys.limits());
  void readAnew(authUserKeys.config());
}
