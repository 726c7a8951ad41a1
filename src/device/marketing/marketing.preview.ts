import { phone } from "../simulatedPhone/phone";
import { createRecordedService } from "../vendors/recordedService";
import type { Marketing } from "./types";

export const marketing = createRecordedService<Marketing>("marketing", {
  mocks: {
    getPushPermission: () => phone.get().allowsPush,
    requestPushPermission: () => phone.get().allowsPush,
    getInitialPushPayload: () => phone.get().launchPush,
  },
  unrecorded: { onInAppMessage: () => () => {}, onPushNotification: phone.pushes.listen },
});
