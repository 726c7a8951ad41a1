import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** The card of a player in an event. Lists open it by `openPlayerPickModal`, which first asks the slip. */
export const showPlayerCard = appSheet(loadLater(() => import("./card/PlayerCardModal")));
