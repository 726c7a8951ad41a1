import { createSheetProvider } from "../../design/sheets/createSheetProvider";
import { loadLater } from "../../foundation/loadLater";

/** Asks whether an entry should really be cancelled, and leads on to that. */
export const [CancelEntryProvider, useCancelEntry] = createSheetProvider(
  loadLater(() => import("./CancelEntryModal")),
  ({ show, dismiss }) => ({ showCancelEntryModal: show, dismissCancelEntryModal: dismiss }),
);
