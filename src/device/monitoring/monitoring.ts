import { createNativeService } from "../vendors/nativeService";
import type { Monitoring } from "./types";

export const monitoring = createNativeService<Monitoring, "MonitoringModule">("MonitoringModule", {
  addedMethods: {},
});
