import { phone } from "../simulatedPhone/phone";
import { createSimulatedService } from "../vendors/simulatedService";
import type { Attribution } from "./types";

export const attribution = createSimulatedService<Attribution>("attribution", {
  results: { start: () => "Success", getInstallId: () => phone.get().installId },
  subscriptions: { onDeepLink: phone.deepLinks.listen },
});
