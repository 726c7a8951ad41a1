import { createNativeService } from "../vendors/nativeService";
import type { Analytics } from "./types";

export const analytics = createNativeService<Analytics, "AnalyticsModule">("AnalyticsModule", {
  addedMethods: { start: () => {} },
});
