import { useMutation } from "@tanstack/react-query";
import { logger } from "../../foundation/logging/logger";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { readAnew } from "../../foundation/rest/queryClient";
import { unread } from "../../foundation/rest/shape";
import { authUserKeys } from "../account/userKeys";
import { actions } from "../user/actions";

const BIOMETRIC_LOG_TAG = "[biometric]: ";

async function setBiometricEnabled(isOn: boolean) {
  try {
    await morvane.put(path`/auth/user/user-security`, unread, { json: { biometric_enabled: isOn } });
  } catch (error) {
    logger.error(BIOMETRIC_LOG_TAG, "Error updating biometric_enabled", error);
    throw error;
  }
}

/** Switches signing in with biometrics on or off for the account. */
export const useBiometricSetting = () =>
  useMutation({
    mutationKey: ["biometric-setting"],
    // One change after another, so that the last one stays.
    scope: { id: "biometric-setting" },
    mutationFn: setBiometricEnabled,
    async onSuccess() {
      void readAnew(authUserKeys.config());
      // The setting is changed, whatever becomes of the session.
      await actions.refresh().catch((error) => logger.warn(BIOMETRIC_LOG_TAG, "Error refreshing the session", error));
    },
  });
