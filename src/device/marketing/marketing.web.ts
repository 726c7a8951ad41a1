import { createAbsentService } from "../vendors/absentService";
import type { Marketing } from "./types";

export const marketing = createAbsentService<Marketing>("Marketing", {
  onInAppMessage: () => () => {},
  onPushNotification: () => () => {},
  getInitialPushPayload: async () => ({ value: null }),
});
