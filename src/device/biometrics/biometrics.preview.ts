import { isAndroid } from "../platform/platform";
import { record } from "../recorder/recorder";
import { phone } from "../simulatedPhone/phone";
import type { Biometrics } from "./types";

export const biometrics: Biometrics = {
  async getSensor() {
    const available = phone.get().hasBiometrics;
    return available ? { available, biometryType: isAndroid ? "Biometrics" : "FaceID" } : { available };
  },
  isPermitted: async () => phone.get().hasBiometrics,
  async prompt(message) {
    record("biometrics", "prompt", message);
    return phone.get().passesBiometrics;
  },
};
