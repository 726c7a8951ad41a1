import { listenToNativeModule } from "../nativeModules/nativeModules";
import { createNativeService } from "../vendors/nativeService";
import type { Marketing } from "./types";

const name = "MarketingModule";

export const marketing = createNativeService<Marketing, "MarketingModule">(name, {
  addedMethods: {
    start: async () => ({ value: undefined }),
    openSession: () => {},
    unregisterPush: () => {},
    onInAppMessage: (listener) => listenToNativeModule(name, "onInAppMessage", listener),
    onPushNotification: (listener) => listenToNativeModule(name, "onPushNotification", listener),
  },
});
