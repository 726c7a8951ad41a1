import type { AdvertisingId } from "./types";

const failWithoutId = async () => {
  throw new Error("A browser has no advertising id");
};

export const advertisingId: AdvertisingId = {
  isAdTrackingEnabled: async () => false,
  isTrackingGranted: async () => false,
  requestTracking: async () => true, // browsers have no question that the user still has to answer
  getAdvertisingId: failWithoutId,
  getIDFA: async () => null,
};
