import { showAlert } from "../alert/alert";

export const explainMissingChat = () =>
  showAlert("Support chat", "In the released app, the chat with the support team opens here.");
