import { createSheetProvider } from "../../design/sheets/createSheetProvider";
import { loadLater } from "../../foundation/loadLater";
import type { LineupUpdateData } from "../slip/slipNeighbours";

/** Picks have changed or can't stay: the user takes the new lines or drops the picks. */
export const [LineupUpdateProvider, useLineupUpdate] = createSheetProvider(
  loadLater(() => import("./sheets/LineupUpdateModal")),
  ({ show }) => ({
    showLineupUpdateModal(data: LineupUpdateData) {
      if (Object.values(data).some((list) => list?.length)) show(data);
    },
  }),
);

/** Says which lines have changed just before an entry, to users who always accept that. */
export const [InfoLineupUpdateProvider, useInfoLineupUpdate] = createSheetProvider(
  loadLater(() => import("./sheets/InfoLineupUpdateModal")),
  ({ show }) => ({ showInfoLineupUpdateModal: show }),
);
