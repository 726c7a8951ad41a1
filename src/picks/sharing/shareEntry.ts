import { createSheetProvider } from "../../design/sheets/createSheetProvider";
import { loadLater } from "../../foundation/loadLater";

/** Ways to share a link and a picture. Knows nothing of what they show. */
export const [ShareEntryProvider, useShareEntry] = createSheetProvider(
  loadLater(() => import("./ShareEntryModal")),
  ({ show }) => ({ showShareEntryModal: show }),
);
