import { queryClient } from "../../foundation/rest/queryClient";
import { useWalletStore } from "../wallet/playedWallet";
import { userLimitsKeys } from "./userKeys";

/** For after money has moved: what the user has left to play with, by wallet and by limits. */
export function readMoneyAgain() {
  const { walletLoading, actions } = useWalletStore.getState();
  const reading = actions.loadUserWallet();
  // An answer that was under way already may be from before.
  if (walletLoading) void reading.then(actions.loadUserWallet);
  void queryClient.invalidateQueries({ queryKey: userLimitsKeys.limits() });
}
