import type { AdvertisingId } from "./types";

const failWithoutId = async () => {
  throw new Error("A browser has no advertising id");
};

export const advertisingId: AdvertisingId = {
  isAdTrackingEnabled: async () => false,
  isTrackingGranted: async () => false,
  // There is nothing to ask the user, so callers needn't try again.
  requestTracking: async () => true,
  getAdvertisingId: failWithoutId,
  getIDFA: async () => null,
};
