import { createSheetProvider } from "../../design/sheets/createSheetProvider";
import { loadLater } from "../../foundation/loadLater";
import type { Board } from "./board";

/** The ranks of the groups that an entry plays in, as they stand when the sheet opens. */
export const [P2pLeaderboardsProvider, useLeaderboards] = createSheetProvider(
  loadLater(() => import("./P2pLeaderboardsModal")),
  ({ show }) => ({ showLeaderboardsModal: (boards: readonly Board[]) => show({ boards }) }),
);
