import { listenToNativeModule } from "../nativeModules/nativeModules";
import { createNativeService } from "../vendors/nativeService";
import type { Attribution } from "./types";

export const attribution = createNativeService<Attribution, "AttributionModule">("AttributionModule", {
  addedMethods: {
    onDeepLink: (listener) => listenToNativeModule("AttributionModule", "onDeepLink", listener),
  },
});
