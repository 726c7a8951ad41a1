import { createSheetProvider } from "../../design/sheets/createSheetProvider";
import { loadLater } from "../../foundation/loadLater";

/** Quick amounts in browsers. On phones they are the route "QuickAmountSheetScreen". */
export const [QuickAmountsProvider, useQuickAmountsModal] = createSheetProvider(
  loadLater(() => import("./quick/QuickAmountsModal")),
  ({ show, dismiss }) => ({ showQuickAmountsModal: show, dismissQuickAmountsModal: dismiss }),
);
