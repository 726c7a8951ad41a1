import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** What players ask about playing in groups, with the answers. */
export const showP2pFaqModal = appSheet(loadLater(() => import("./sheets/P2pFaqModal")));
