import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** Shows the rankings of an entry's groups. They aren't updated while the sheet is open. */
export const showLeaderboardsModal = appSheet(loadLater(() => import("./P2pLeaderboardsModal")));
