import { createRecordedService } from "../vendors/recordedService";
import type { Analytics } from "./types";

export const analytics = createRecordedService<Analytics>("analytics");
