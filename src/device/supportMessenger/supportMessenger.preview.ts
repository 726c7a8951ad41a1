import { createRecordedService } from "../vendors/recordedService";
import type { SupportMessenger } from "./types";
import { tellOfChat } from "./unanswered";

export const supportMessenger = createRecordedService<SupportMessenger>("supportMessenger", { present: tellOfChat });
