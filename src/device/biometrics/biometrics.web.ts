import type { Biometrics } from "./types";

export const biometrics: Biometrics = {
  getSupport: async () => ({ available: false }),
  isPermitted: async () => false,
  prompt: async () => false,
};
