import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";
import type { LineupUpdateData } from "../slip/slipPorts";

const showLineupUpdate = appSheet(loadLater(() => import("./sheets/LineupUpdateModal")));

/** Picks have changed or can't stay: the user takes the new lines or drops the picks. */
export function showLineupUpdateModal(data: LineupUpdateData) {
  if (Object.values(data).some((list) => list?.length)) showLineupUpdate(data);
}

/** Says which lines have changed just before an entry, to users who always accept that. */
export const showInfoLineupUpdateModal = appSheet(loadLater(() => import("./sheets/InfoLineupUpdateModal")));
