import { logger } from "../../foundation/logging/logger";
import { refetchAfterChange } from "../../foundation/rest/queryClient";
import { user } from "../user/user";
import { refetchBalances } from "./refetchBalanceAndLimits";
import { refetchAuthUserConfig } from "./userConfig";
import { authUserKeys, userLimitsKeys } from "./userKeys";

/** Refetches everything that the account service knows about a signed-in user. */
export function refetchAccount() {
  if (user.guest || user.sessionHasExpired()) return;
  refetchBalances();
  void refetchAfterChange(authUserKeys.all);
  void refetchAfterChange(userLimitsKeys.all);
  // Also if no screen shows the configuration, because it says whether the user is excluded.
  refetchAuthUserConfig().catch((error) => logger.warn("[User]", "The account can't be read", error));
}
