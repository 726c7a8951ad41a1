import {
  AuthenticationType,
  authenticateAsync,
  getEnrolledLevelAsync,
  hasHardwareAsync,
  SecurityLevel,
  supportedAuthenticationTypesAsync,
} from "expo-local-authentication";
import { isAndroid } from "../platform/platform";
import type { Biometrics, BiometryType } from "./types";

async function getType(): Promise<BiometryType> {
  if (isAndroid) return "Biometrics";
  const types = await supportedAuthenticationTypesAsync();
  return types.includes(AuthenticationType.FACIAL_RECOGNITION) ? "FaceID" : "TouchID";
}

export const biometrics: Biometrics = {
  async getSupport() {
    const available = (await getEnrolledLevelAsync()) !== SecurityLevel.NONE;
    return available ? { available, biometryType: await getType() } : { available };
  },
  // iOS reports no hardware when the user has denied Face ID to the app, but does report it on phones with only a passcode.
  isPermitted: async () => isAndroid || hasHardwareAsync(),
  prompt: async (promptMessage) => (await authenticateAsync({ promptMessage })).success,
};
