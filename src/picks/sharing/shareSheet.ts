import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** Opens a sheet with ways to share any link and picture. */
export const showShareEntryModal = appSheet(loadLater(() => import("./ShareEntryModal")));
