import { logger } from "../../foundation/logging/logger";
import { getUserInfo } from "../../session/account/userInfo";

/** The account service creates a new user's player account when it is first asked who the user is. */
export async function createPlayerAccount() {
  try {
    await getUserInfo();
  } catch (error) {
    logger.error("[Auth Register]", "Error registering user with PAM", error);
  }
}
