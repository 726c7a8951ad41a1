import { logger } from "../../foundation/logging/logger";
import { refetchAfterChange } from "../../foundation/rest/queryClient";
import { user } from "../user/user";
import { balancesKey } from "../wallet/activeWallet";
import { useWalletStore } from "../wallet/walletStore";
import { refetchAuthUserConfig } from "./userConfig";
import { authUserKeys, userLimitsKeys } from "./userKeys";

export function refetchBalances() {
  void refetchAfterChange(balancesKey);
  // No component observes this query, so it is only refetched above if it was running.
  void useWalletStore.getState().actions.loadUserWallet();
}

/** Refetches everything that the account service knows about a signed-in user. */
export function refetchAccount() {
  if (user.guest || user.sessionHasExpired()) return;
  refetchBalances();
  void refetchAfterChange(authUserKeys.all);
  void refetchAfterChange(userLimitsKeys.all);
  // Also if no screen shows the configuration, because it says whether the user is excluded.
  refetchAuthUserConfig().catch((error) => logger.warn("[User]", "The account can't be read", error));
}
