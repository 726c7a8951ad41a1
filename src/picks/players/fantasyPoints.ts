import { createSheetProvider } from "../../design/sheets/createSheetProvider";
import { loadLater } from "../../foundation/loadLater";

/** Tells how a league scores fantasy points: `showFantasyPointsModal({ league })`. */
export const [FantasyPointsModalProvider, useFantasyPoints] = createSheetProvider(
  loadLater(() => import("./scoring/FantasyPointsModal")),
  ({ show }) => ({ showFantasyPointsModal: show }),
);
