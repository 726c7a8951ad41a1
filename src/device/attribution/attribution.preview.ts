import { phone } from "../simulatedPhone/phone";
import { createRecordedService } from "../vendors/recordedService";
import type { Attribution } from "./types";

export const attribution = createRecordedService<Attribution>("attribution", {
  mocks: { start: () => "Success", getInstallId: () => phone.get().installId },
  unrecorded: { onDeepLink: phone.deepLinks.listen },
});
