import { createNativeService } from "../vendors/nativeService";
import type { Analytics } from "./types";

/** `start` does nothing, because the native part of the app has already configured the service. */
export const analytics = createNativeService<Analytics, "AnalyticsModule">("AnalyticsModule", { start: () => {} });
