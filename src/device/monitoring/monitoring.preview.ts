import { createRecordedService } from "../vendors/recordedService";
import type { Monitoring } from "./types";

export const monitoring = createRecordedService<Monitoring>("monitoring");
