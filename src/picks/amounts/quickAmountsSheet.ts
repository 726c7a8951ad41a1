import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** Opens the quick amounts in browsers. On phones they are the route "QuickAmountSheetScreen". */
export const showQuickAmountsModal = appSheet(loadLater(() => import("./QuickAmountsModal")));
