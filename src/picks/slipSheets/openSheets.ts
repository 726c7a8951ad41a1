import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";
import type { LineupUpdateData } from "../slip/slipPorts";

/** Asks which of two conflicting picks to keep. */
export const showRestrictedComboModal = appSheet(loadLater(() => import("./sheets/RestrictedComboModal")));

/** Asks whether to accept an edge combo, or only explains it. */
export const showAcceptEdgeComboPairModal = appSheet(loadLater(() => import("./sheets/EdgeComboModal")));

/** Asks whether a new pick replaces the earlier one on the same player. */
export const showReplacePickModal = appSheet(loadLater(() => import("./sheets/ReplacePickModal")));

const showLineupUpdate = appSheet(loadLater(() => import("./sheets/LineupUpdateModal")));

/** Shows picks that have changed or are lost. The user accepts the new lines or removes the picks. */
export function showLineupUpdateModal(data: LineupUpdateData) {
  if (Object.values(data).some((list) => list?.length)) showLineupUpdate(data);
}

/** For users who always accept changes: shows the lines that changed just before they placed an entry. */
export const showInfoLineupUpdateModal = appSheet(loadLater(() => import("./sheets/InfoLineupUpdateModal")));
