import { CheckSchema } from "../../foundation/answers/verification";
import { onceForOpening } from "../../foundation/effects/onceForOpening";
import { logger } from "../../foundation/logging/logger";
import { GenericError } from "../../foundation/rest/errors";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { queryClient } from "../../foundation/rest/queryClient";
import { UserLeftError } from "../../foundation/stores/userData";
import { renewAuthUserConfig } from "../../session/account/userConfig";
import { authUserKeys } from "../../session/account/userKeys";
import { verificationFailedScreen, verificationSuccessScreen } from "../outcome/outcomeScreens";

async function checkIdComply() {
  const query = { check_duplicate_accounts: "false" };
  try {
    return await morvane.post(path`/auth/user/check-id-comply`, CheckSchema, { query });
  } catch (error) {
    // The whole answer may repeat what the user has typed.
    if (error instanceof GenericError) logger.warn("checkIdComply", { status: error.status, codes: error.error_codes });
    throw error;
  }
}

export type Verdict = "verified" | "scan" | "failed";

const verdictOf = (isVerified: boolean, isScanForced = false): Verdict =>
  isVerified ? "verified" : isScanForced ? "scan" : "failed";

/** What the service holds of the user by now. Fails when that can't be read. */
export async function readVerdict() {
  // A read that began before the check may be answered late, with one failure too few.
  void queryClient.cancelQueries({ queryKey: authUserKeys.config() }, { silent: true });
  const { USER_KYC, FORCE_IDPV } = (await renewAuthUserConfig()).data.config;
  return verdictOf(USER_KYC, FORCE_IDPV);
}

async function check() {
  try {
    // Without the code of what tells the end, a try would be spent for nothing.
    await Promise.all([verificationSuccessScreen.fetch?.(), verificationFailedScreen.fetch?.()]);
    const { verification_success, force_idpv } = await checkIdComply();
    const verdict = verdictOf(verification_success, force_idpv);
    if (verdict !== "failed") return verdict;
  } catch (error) {
    if (error instanceof UserLeftError) throw error;
  }
  // An answer may be lost though it was a good one, and how to go on depends on how many checks have failed.
  return readVerdict();
}

/** Has the service check who the user is by what it was sent. Three failed checks lock the account. */
export const identityCheck = onceForOpening(check);
