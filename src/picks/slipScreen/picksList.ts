import { createSheetProvider } from "../../design/sheets/createSheetProvider";
import { loadLater } from "../../foundation/loadLater";

/** The picks of the slip, to be turned or removed. */
export const [PlayersPicksListProvider, usePicksList] = createSheetProvider(
  loadLater(() => import("./sheets/PlayersPicksListModal")),
  ({ show }) => ({ showPicksListModal: () => show({}) }),
);
