import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** Tells how a league scores fantasy points. */
export const showFantasyPointsModal = appSheet(loadLater(() => import("./scoring/FantasyPointsModal")));
