import { createRecordedService } from "../vendors/recordedService";
import type { SupportMessenger } from "./types";

export const supportMessenger = createRecordedService<SupportMessenger>("supportMessenger");
