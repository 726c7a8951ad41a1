import { createNativeService } from "../vendors/nativeService";
import type { Monitoring } from "./types";

// The last argument would add methods that the native module lacks, but it has all of them.
export const monitoring = createNativeService<Monitoring, "MonitoringModule">("MonitoringModule", /* fallbacks */ {});
