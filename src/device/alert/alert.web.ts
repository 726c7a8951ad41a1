import { addAlert } from "./parts/queue";
import type { ShowAlert } from "./types";

export const showAlert: ShowAlert = (title, message, buttons = []) =>
  addAlert({ title, message, buttons: buttons.length ? buttons : [{ text: "OK" }] });
