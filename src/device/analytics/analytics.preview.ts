import { createRecordedService } from "../vendors/recordedService";
import type { Analytics } from "./types";

/** The preview sends nothing, it only records the calls. */
export const analytics = createRecordedService<Analytics>("analytics");
