import { phone } from "../simulatedPhone/phone";
import type { AdvertisingId } from "./types";

export const advertisingId: AdvertisingId = {
  isLimitAdTrackingEnabled: async () => phone.get().allowsTracking,
  isTrackingGranted: async () => phone.get().allowsTracking,
};
