import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** The picks of the slip, to be turned or removed. */
export const showPicksListModal = appSheet(loadLater(() => import("./sheets/PlayersPicksListModal")));
