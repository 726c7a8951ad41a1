import { getTrackingPermissionsAsync, requestTrackingPermissionsAsync } from "expo-tracking-transparency";
import { findNativeModule } from "../nativeModules/nativeModules";
import type { AdvertisingId } from "./types";

type AndroidModule = Pick<AdvertisingId, "isLimitAdTrackingEnabled" | "getAdvertisingId">;
type IosModule = { getIDFA(answer: (id?: string | null) => void): void };

function find<Module extends object>(name: string) {
  const module = findNativeModule<Module>(name);
  if (!module) throw new Error(`${name} is missing`);
  return module;
}

export const advertisingId: AdvertisingId = {
  isLimitAdTrackingEnabled: async () => find<AndroidModule>("AndroidAdvertisingModule").isLimitAdTrackingEnabled(),
  getAdvertisingId: async () => find<AndroidModule>("AndroidAdvertisingModule").getAdvertisingId(),
  getIDFA: () => new Promise((resolve) => find<IosModule>("AdvertisingModule").getIDFA((id) => resolve(id ?? null))),
  isTrackingGranted: async () => (await getTrackingPermissionsAsync()).granted,
  requestTracking: async () => (await requestTrackingPermissionsAsync()).status !== "undetermined",
};
