import { phone } from "../simulatedPhone/phone";
import { createRecordedService } from "../vendors/recordedService";
import type { Attribution } from "./types";

export const attribution = createRecordedService<Attribution>(
  "attribution",
  { start: () => "Success", getInstallId: () => phone.get().installId },
  { onDeepLink: phone.deepLinks.listen },
);
