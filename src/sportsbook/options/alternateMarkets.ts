import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

export const showAlternateMarketsModal = appSheet(loadLater(() => import("./alternateLines/AlternateMarketsModal")));
