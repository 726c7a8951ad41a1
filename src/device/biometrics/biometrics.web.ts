import type { Biometrics } from "./types";

export const biometrics: Biometrics = {
  getSensor: async () => ({ available: false }),
  isPermitted: async () => false,
  prompt: async () => false,
};
