import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** Ways to share a link and a picture. Knows nothing of what they show. */
export const showShareEntryModal = appSheet(loadLater(() => import("./ShareEntryModal")));
