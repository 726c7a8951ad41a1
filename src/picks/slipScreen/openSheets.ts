import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** Shows a lineup from outside the slip, which the user can edit and copy to the slip. */
export const showAddLineupModal = appSheet(loadLater(() => import("./sheets/AddLineupModal")));

export const showP2pFaqModal = appSheet(loadLater(() => import("./P2pFaqModal")));

/** Shows the slip's picks, which the user can change or remove. */
export const showPicksListModal = appSheet(loadLater(() => import("./sheets/PlayersPicksListModal")));
