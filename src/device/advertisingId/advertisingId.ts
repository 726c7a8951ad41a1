import { getTrackingPermissionsAsync, requestTrackingPermissionsAsync } from "expo-tracking-transparency";
import { findNativeModule } from "../nativeModules/nativeModules";
import type { NativeModules } from "../nativeModules/types";
import type { AdvertisingId } from "./types";

function find<Name extends keyof NativeModules>(name: Name) {
  const module = findNativeModule(name);
  if (!module) throw new Error(`${name} is missing`);
  return module;
}

export const advertisingId: AdvertisingId = {
  isLimitAdTrackingEnabled: async () => find("AndroidAdvertisingModule").isLimitAdTrackingEnabled(),
  getAdvertisingId: async () => find("AndroidAdvertisingModule").getAdvertisingId(),
  getIDFA: () => new Promise((resolve) => find("AdvertisingModule").getIDFA((id) => resolve(id ?? null))),
  isTrackingGranted: async () => (await getTrackingPermissionsAsync()).granted,
  requestTracking: async () => (await requestTrackingPermissionsAsync()).status !== "undetermined",
};
