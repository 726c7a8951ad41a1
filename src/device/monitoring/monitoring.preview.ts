import { createRecordedService } from "../vendors/recordedService";
import type { Monitoring } from "./types";

/** The preview sends nothing, it only records the calls. */
export const monitoring = createRecordedService<Monitoring>("monitoring");
