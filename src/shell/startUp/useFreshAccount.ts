import { useAppResumeEffect } from "../../foundation/effects/resumeEffects";
import { logger } from "../../foundation/logging/logger";
import { renewAuthUserConfig } from "../../session/account/userConfig";
import { user } from "../../session/user/user";

function readAccount() {
  if (user.guest || user.sessionHasExpired()) return;
  renewAuthUserConfig().catch((error) => logger.warn("[User]", "The account can't be read", error));
}

/** Asks on every return to the app what the account allows now. It may have been excluded or verified on another device. */
export const useFreshAccount = () => useAppResumeEffect(readAccount);
