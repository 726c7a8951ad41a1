import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** Explains how a league scores fantasy points. */
export const showFantasyPointsModal = appSheet(loadLater(() => import("./card/FantasyPointsModal")));
