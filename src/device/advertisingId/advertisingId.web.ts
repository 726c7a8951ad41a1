import type { AdvertisingId } from "./types";

export const advertisingId: AdvertisingId = {
  isLimitAdTrackingEnabled: async () => false,
  isTrackingGranted: async () => false,
};
