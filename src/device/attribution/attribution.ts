import { listenToNativeModule } from "../nativeModules/nativeModules";
import { createNativeService } from "../vendors/nativeService";
import type { Attribution } from "./types";

export const attribution = createNativeService<Attribution, "AttributionModule">("AttributionModule", {
  // The native module sends links as events, and has a method for every other call.
  onDeepLink: (listener) => listenToNativeModule("AttributionModule", "onDeepLink", listener),
});
