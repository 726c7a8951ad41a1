import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** The ranks of the groups that an entry plays in, as they stand when the sheet opens. */
export const showLeaderboardsModal = appSheet(loadLater(() => import("./P2pLeaderboardsModal")));
