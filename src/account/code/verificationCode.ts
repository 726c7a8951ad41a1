import { CheckedCodeSchema } from "../../foundation/answers/verification";
import { isRefusal, unexplained } from "../../foundation/rest/errors";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { unread } from "../../foundation/rest/shape";
import { UserLeftError } from "../../foundation/stores/userData";
import { t } from "../../foundation/texts/texts";
import { needValidSession } from "../../foundation/validSession";
import { logRefusedUpdate } from "../../session/account/updateUserInformation";

export type SendByMethod = "SMS" | "EMAIL";

const INCORRECT_CODE = "incorrect_code";
const MAX_ATTEMPTS_REACHED_ERROR_CODE = "max_attempts_reached";

function explain(error: unknown, otherwise: string) {
  if (error instanceof UserLeftError) throw error;
  if (!isRefusal(error)) return otherwise;
  const { error_codes, message, status = 0 } = error;
  if (error_codes.includes(MAX_ATTEMPTS_REACHED_ERROR_CODE)) return t("account:error_max_attempts_reached");
  if (error_codes.includes(INCORRECT_CODE)) return t("account:error_incorrect_code");
  return message === unexplained(status) ? otherwise : message;
}

/** Has a code sent to the user. Gives what to tell them if that fails. */
export async function requestVerificationCode(sendBy: SendByMethod) {
  try {
    // The service sends a message for it, so it isn't simply repeated like other reads.
    await needValidSession();
    await morvane.get(path`/auth/user/send-verify-code`, unread, { query: { send_by: sendBy } });
  } catch (error) {
    logRefusedUpdate("Failed to request verification code", error, "error");
    return explain(error, t("account:error_requesting_code"));
  }
}

/** Checks the code that the user was sent. Gives what to tell them unless it is the right one. */
export async function validateVerificationCode(code: string) {
  try {
    const answer = await morvane.post(path`/auth/user/verify-code`, CheckedCodeSchema, { json: { code } });
    if (answer?.success === false) return t("account:error_incorrect_code");
  } catch (error) {
    logRefusedUpdate("Error validating verification code", error);
    return explain(error, t("account:error_validating_code"));
  }
}
