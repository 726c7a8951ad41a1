import { logger } from "../../foundation/logging/logger";
import { refetchAfterChange } from "../../foundation/rest/queryClient";
import { NoResponseError } from "../../foundation/rest/send";
import { user } from "../user/user";
import { refetchBalances } from "./refetchBalanceAndLimits";
import { refetchAuthUserConfig } from "./userConfig";
import { authUserKeys, userLimitsKeys } from "./userKeys";

/** The time after which an account that couldn't be read is requested again, in ms. */
const RETRY_DELAY = 3000;

let retryTimer: ReturnType<typeof setTimeout> | undefined;

/**
 * Refetches everything that the account service knows about a signed-in user. Without a response, it tries again until there is one: a
 * phone that has just woken up is often offline for some seconds, and doesn't report when it is back online.
 */
export async function refetchAccount() {
  clearTimeout(retryTimer);
  if (user.guest || user.sessionHasExpired()) return;
  void refetchAfterChange(authUserKeys.all);
  void refetchAfterChange(userLimitsKeys.all);
  try {
    // Also reads the configuration if no screen shows it, because it says whether the user is excluded.
    await Promise.all([refetchBalances(), refetchAuthUserConfig()]);
  } catch (error) {
    logger.warn("[User]", "The account can't be read", error);
    if (error instanceof NoResponseError) retryTimer = setTimeout(refetchAccount, RETRY_DELAY);
  }
}
