import { useFocusEffect, useNavigation } from "@react-navigation/native";
import { useCallback } from "react";
import { isWeb } from "../device/platform/platform";
import { logger } from "../foundation/logging/logger";
import { read, save } from "../foundation/storage/storage";
import type { Navigation } from "../frame/navigation/homeNavigation";
import { readAuthUserConfig } from "../session/account/userConfig";
import { DID_PROMPT_BIOMETRICS_ENABLE } from "../session/biometrics/biometrics";
import { user } from "../session/user/user";
import { entranceRoutes } from "./entranceRoutes";

async function offerBiometrics(navigation: Navigation, isInFront: () => boolean) {
  if (await read(DID_PROMPT_BIOMETRICS_ENABLE)) return;
  const { data } = await readAuthUserConfig();
  const isBiometricDisabled = !data.config.IS_BIOMETRIC_ENABLED;
  // The code is loaded first: the user didn't ask for this screen, so the home shouldn't be replaced by a spinner.
  if (isBiometricDisabled) await entranceRoutes.GuardBiometricsScreen.screen.fetch?.();
  if (!isInFront()) return;
  if (isBiometricDisabled) navigation.navigate("GuardBiometricsScreen");
  await save(DID_PROMPT_BIOMETRICS_ENABLE, "true");
}

/** Offers signed-in users once to turn on biometrics. */
export function usePromptBiometricGuard() {
  const navigation = useNavigation();
  useFocusEffect(
    useCallback(() => {
      if (isWeb || user.guest) return;
      let isInFront = true;
      offerBiometrics(navigation, () => isInFront).catch((error) =>
        logger.debug("[Biometrics]:", "No offer this time", error),
      );
      return () => {
        isInFront = false;
      };
    }, [navigation]),
  );
}
