import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** Two picks may not be combined: the user keeps one. */
export const showRestrictedComboModal = appSheet(loadLater(() => import("./sheets/RestrictedComboModal")));

/** Two picks go together but pay less: the user decides, or only reads why. */
export const showAcceptEdgeComboPairModal = appSheet(loadLater(() => import("./sheets/EdgeComboModal")));

/** A player can be picked once in an event: the new pick takes the old one's place, or not. */
export const showReplacePickModal = appSheet(loadLater(() => import("./sheets/ReplacePickModal")));
