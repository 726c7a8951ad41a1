import { createRecordedService } from "../vendors/recordedService";
import { explainMissingChat } from "./missingChat";
import type { SupportMessenger } from "./types";

export const supportMessenger = createRecordedService<SupportMessenger>("supportMessenger", {
  mocks: { present: explainMissingChat },
});
