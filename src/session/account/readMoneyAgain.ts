import { queryClient } from "../../foundation/rest/queryClient";
import { useWalletStore } from "../wallet/playedWallet";
import { userLimitsKeys } from "./userKeys";

/** For after money has moved: what the user has left to play with, by wallet and by limits. */
export function readMoneyAgain() {
  void useWalletStore.getState().actions.loadUserWallet();
  void queryClient.invalidateQueries({ queryKey: userLimitsKeys.limits() });
}
