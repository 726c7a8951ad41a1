import { appSheet } from "../../design/sheets/appSheet";
import { loadLater } from "../../foundation/loadLater";

/** Opens a player's card. Lists use `openPlayerPickModal` instead, which first checks whether the player can be picked. */
export const showPlayerCard = appSheet(loadLater(() => import("./card/PlayerCardModal")));
