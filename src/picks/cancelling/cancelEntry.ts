import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** Asks whether an entry should really be cancelled, and leads on to that. */
export const showCancelEntryModal = appSheet(loadLater(() => import("./CancelEntryModal")));
