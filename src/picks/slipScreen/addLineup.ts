import { createSheetProvider } from "../../design/sheets/createSheetProvider";
import { loadLater } from "../../foundation/loadLater";

/** A lineup from outside the slip: the user looks it over, and may make it the slip. */
export const [AddLineupModalProvider, useAddLineup] = createSheetProvider(
  loadLater(() => import("./sheets/AddLineupModal")),
  ({ show }) => ({ showAddLineupModal: show }),
);
