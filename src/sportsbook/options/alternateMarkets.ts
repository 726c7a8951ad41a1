import { createSheetProvider } from "../../design/sheets/createSheetProvider";
import { loadLater } from "../../foundation/loadLater";

export const [AlternateMarketsModalProvider, useAlternateMarketsModal] = createSheetProvider(
  loadLater(() => import("./alternateLines/AlternateMarketsModal")),
  ({ show }) => ({ showAlternateMarketsModal: show }),
);
