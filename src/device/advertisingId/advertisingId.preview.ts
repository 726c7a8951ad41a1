import { record } from "../recorder/recorder";
import { phone } from "../simulatedPhone/phone";
import type { AdvertisingId } from "./types";

const id = "00000000-0000-4000-8000-000000000001";

export const advertisingId: AdvertisingId = {
  isAdTrackingEnabled: async () => phone.get().allowsTracking,
  isTrackingGranted: async () => phone.get().allowsTracking,
  async requestTracking() {
    // iOS asks only while the app is active. The simulated user answers at once.
    const hasAnswered = phone.get().appState === "active";
    if (hasAnswered) record("advertisingId", "requestTracking");
    return hasAnswered;
  },
  getAdvertisingId: async () => id,
  getIDFA: async () => (phone.get().allowsTracking ? id : null),
};
