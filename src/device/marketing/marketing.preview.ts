import { phone } from "../simulatedPhone/phone";
import { createSimulatedService } from "../vendors/simulatedService";
import type { Marketing } from "./types";

export const marketing = createSimulatedService<Marketing>("marketing", {
  results: {
    getPushPermission: () => phone.get().allowsPush,
    requestPushPermission: () => phone.get().allowsPush,
    getInitialPushPayload: () => phone.get().launchPush,
  },
  subscriptions: { onInAppMessage: () => () => {}, onPushNotification: phone.pushes.listen },
});
