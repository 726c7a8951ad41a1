import { record } from "../recorder/recorder";
import { phone } from "../simulatedPhone/phone";
import type { AdvertisingId } from "./types";

const id = "00000000-0000-4000-8000-000000000001";

export const advertisingId: AdvertisingId = {
  isAdTrackingEnabled: async () => phone.get().allowsTracking,
  isTrackingGranted: async () => phone.get().allowsTracking,
  async requestTracking() {
    const isActive = phone.get().appState === "active";
    if (isActive) record("advertisingId", "requestTracking");
    return isActive;
  },
  getAdvertisingId: async () => id,
  getIDFA: async () => (phone.get().allowsTracking ? id : null),
};
