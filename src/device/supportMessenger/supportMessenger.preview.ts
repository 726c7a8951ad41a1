import { showAlert } from "../alert/alert";
import { createRecordedService } from "../vendors/recordedService";
import type { SupportMessenger } from "./types";

export const supportMessenger = createRecordedService<SupportMessenger>("supportMessenger", {
  present: () => showAlert("Support chat", "On a phone, the chat with the support team opens here."),
});
