import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** Quick amounts in browsers. On phones they are the route "QuickAmountSheetScreen". */
export const showQuickAmountsModal = appSheet(loadLater(() => import("./quick/QuickAmountsModal")));
