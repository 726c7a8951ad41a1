import { isAndroid } from "../platform/platform";
import { record } from "../recorder/recorder";
import { phone } from "../simulatedPhone/phone";
import type { Biometrics } from "./types";

export const biometrics: Biometrics = {
  async getSupport() {
    const available = phone.get().lock !== "none";
    return available ? { available, biometryType: isAndroid ? "Biometrics" : "FaceID" } : { available };
  },
  isPermitted: async () => isAndroid || phone.get().lock !== "face, not permitted",
  async prompt(message) {
    record("biometrics", "prompt", message);
    return phone.get().passesBiometrics;
  },
};
