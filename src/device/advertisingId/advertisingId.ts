import { getTrackingPermissionsAsync } from "expo-tracking-transparency";
import { findNativeModule } from "../nativeModules/nativeModules";
import type { AdvertisingId } from "./types";

export const advertisingId: AdvertisingId = {
  async isLimitAdTrackingEnabled() {
    const module = findNativeModule<Pick<AdvertisingId, "isLimitAdTrackingEnabled">>("AndroidAdvertisingModule");
    if (!module) throw new Error("AndroidAdvertisingModule is missing");
    return module.isLimitAdTrackingEnabled();
  },
  isTrackingGranted: async () => (await getTrackingPermissionsAsync()).granted,
};
