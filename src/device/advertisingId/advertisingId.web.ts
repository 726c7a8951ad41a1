import type { AdvertisingId } from "./types";

const missing = async () => {
  throw new Error("A browser has no advertising id");
};

export const advertisingId: AdvertisingId = {
  isAdTrackingEnabled: async () => false,
  isTrackingGranted: async () => false,
  requestTracking: async () => true,
  getAdvertisingId: missing,
  getIDFA: async () => null,
};
