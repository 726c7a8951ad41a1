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
  async getSensor() {
    // The phone's own code serves too.
    const available = (await getEnrolledLevelAsync()) !== SecurityLevel.NONE;
    return available ? { available, biometryType: await getType() } : { available };
  },
  // An iPhone whose user refused Face ID to the app counts as one without the sensor, one with only a code does not.
  isPermitted: async () => isAndroid || hasHardwareAsync(),
  prompt: async (promptMessage) => (await authenticateAsync({ promptMessage })).success,
};
