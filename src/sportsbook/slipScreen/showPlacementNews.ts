import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** Tells what has become of bets while nobody looked. */
export const showPlacementNews = appSheet(loadLater(() => import("./outcome/PlacementNews")));
