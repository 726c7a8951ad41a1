import { createSheetProvider } from "../../design/sheets/createSheetProvider";
import { loadLater } from "../../foundation/loadLater";

/** The card of a player in an event. Lists open it by `openPlayerPickModal`, which first asks the slip. */
export const [PlayerCardProvider, usePlayerCard] = createSheetProvider(
  loadLater(() => import("./card/PlayerCardModal")),
  ({ show }) => ({ showPlayerCard: show }),
);
