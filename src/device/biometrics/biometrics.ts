import {
  AuthenticationType,
  authenticateAsync,
  getEnrolledLevelAsync,
  isEnrolledAsync,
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
  // An iPhone whose user refused Face ID to the app counts as one without it.
  isPermitted: async () => isAndroid || isEnrolledAsync(),
  prompt: async (promptMessage) => (await authenticateAsync({ promptMessage })).success,
};
