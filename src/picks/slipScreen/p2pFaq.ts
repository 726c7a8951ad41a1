import { createSheetProvider } from "../../design/sheets/createSheetProvider";
import { loadLater } from "../../foundation/loadLater";

/** What players ask about playing in groups, with the answers. */
export const [P2pFaqProvider, useP2pFaq] = createSheetProvider(
  loadLater(() => import("./sheets/P2pFaqModal")),
  ({ show }) => ({ showP2pFaqModal: () => show({}) }),
);
