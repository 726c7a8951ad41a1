import { createNativeService } from "../vendors/nativeService";
import type { Analytics } from "./types";

/**
 * The native module has a method for every call except `start`. That does nothing on phones, because the native part of the app has
 * already configured the service.
 */
export const analytics = createNativeService<Analytics, "AnalyticsModule">("AnalyticsModule", { start: () => {} });
