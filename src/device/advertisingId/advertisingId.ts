import { getTrackingPermissionsAsync, requestTrackingPermissionsAsync } from "expo-tracking-transparency";
import { findNativeModule } from "../nativeModules/nativeModules";
import type { NativeModules } from "../nativeModules/types";
import type { AdvertisingId } from "./types";

function requireModule<Name extends keyof NativeModules>(name: Name) {
  const module = findNativeModule(name);
  if (!module) throw new Error(`${name} is missing`);
  return module;
}

export const advertisingId: AdvertisingId = {
  // Despite its name, the native method returns true when tracking is allowed.
  isAdTrackingEnabled: async () => requireModule("AndroidAdvertisingModule").isLimitAdTrackingEnabled(),
  getAdvertisingId: async () => requireModule("AndroidAdvertisingModule").getAdvertisingId(),
  getIDFA: () => new Promise((resolve) => requireModule("AdvertisingModule").getIDFA((id) => resolve(id ?? null))),
  isTrackingGranted: async () => (await getTrackingPermissionsAsync()).granted,
  async requestTracking() {
    const { status } = await requestTrackingPermissionsAsync();
    const hasAnswered = status !== "undetermined"; // a refusal is an answer, too
    return hasAnswered;
  },
};
