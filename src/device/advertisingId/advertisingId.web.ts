import type { AdvertisingId } from "./types";

const failWithoutId = async () => {
  throw new Error("A browser has no advertising id");
};

export const advertisingId: AdvertisingId = {
  isAdTrackingEnabled: async () => false,
  isTrackingGranted: async () => false,
  // True means that the user needn't be asked again, not that tracking is allowed. Browsers never ask.
  requestTracking: async () => true,
  getAdvertisingId: failWithoutId,
  getIDFA: async () => null,
};
