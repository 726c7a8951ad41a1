import { isErrorResponse, isRefusal } from "../../foundation/rest/errors";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { unread } from "../../foundation/rest/shape";
import { renewAuthUserConfig } from "../../session/account/userConfig";

const isSessionOver = (error: unknown) =>
  isErrorResponse(error) && error.error_codes.includes("keycloak_session_invalid");

/** Closes the account for good, and tells whether that is sure. A closed account has no session any more. */
export async function closeAccount() {
  try {
    await morvane.post(path`/auth/user/disable`, unread);
    return true;
  } catch (error) {
    // Also signs out whoever was refused because the session had ended before.
    const hasEnded = await renewAuthUserConfig().then(() => false, isSessionOver);
    return hasEnded && !isRefusal(error);
  }
}
