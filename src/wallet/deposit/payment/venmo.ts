import { findNativeModule } from "../../../device/nativeModules/nativeModules";
import { isIos } from "../../../device/platform/platform";
import { onceForOpening } from "../../../foundation/effects/onceForOpening";
import { logger } from "../../../foundation/logging/logger";
import { user } from "../../../session/user/user";

export type Payer = { first_name: string; last_name: string; email: string };

const LOG_TAG = "[PaysafeVenmoPaymentsSDK]";

const findVenmo = () => findNativeModule("PaysafeVenmoSDKModule");

/** Android's module is ready from the start. */
async function initializeVenmoContext() {
  if (!isIos) return;
  try {
    await findVenmo()?.initializeVenmoContext();
  } catch (error) {
    logger.error(LOG_TAG, "Failed to initialize Venmo context", error);
  }
}

/** Has the user agree to the payment in Venmo's app. Gives the token that pays; fails when there is none. */
export const tokenizePayment = onceForOpening(async (amount: string, accountId: string, payer: Payer) => {
  await initializeVenmoContext();
  try {
    const { first_name, last_name, email } = payer;
    const venmo = findVenmo();
    if (!venmo) throw new Error("This build has no Venmo module");
    const token = await venmo.tokenizeVenmoPayment(
      Number.parseFloat(amount),
      accountId,
      user.profile.sub ?? null,
      first_name,
      last_name,
      email,
    );
    return token.trim();
  } catch (error) {
    logger.error(LOG_TAG, "Tokenization Failure:", error);
    throw error;
  }
});
