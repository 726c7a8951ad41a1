import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** A lineup from outside the slip: the user looks it over, and may make it the slip. */
export const showAddLineupModal = appSheet(loadLater(() => import("./sheets/AddLineupModal")));
