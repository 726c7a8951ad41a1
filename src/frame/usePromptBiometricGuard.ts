import { useNavigation } from "@react-navigation/native";
import { useEffect } from "react";
import { isWeb } from "../device/platform/platform";
import { logger } from "../foundation/logging/logger";
import { read, save } from "../foundation/storage/storage";
import { readAuthUserConfig } from "../session/account/userConfig";
import { DID_PROMPT_BIOMETRICS_ENABLE } from "../session/biometrics/biometrics";
import { user } from "../session/user/user";

async function needsOffer() {
  const { data } = await readAuthUserConfig();
  return !data.config.IS_BIOMETRIC_ENABLED && !(await read(DID_PROMPT_BIOMETRICS_ENABLE));
}

/** Offers signed-in users once to switch biometrics on. */
export function usePromptBiometricGuard() {
  const navigation = useNavigation();
  useEffect(() => {
    if (isWeb || user.guest) return;
    let isOpen = true;
    needsOffer()
      .then((isNeeded) => {
        if (!isOpen) return;
        if (isNeeded) navigation.navigate("GuardBiometricsScreen");
        return save(DID_PROMPT_BIOMETRICS_ENABLE, "true");
      })
      .catch((error) => logger.debug("[Biometrics]:", "No offer this time", error));
    return () => {
      isOpen = false;
    };
  }, [navigation]);
}
