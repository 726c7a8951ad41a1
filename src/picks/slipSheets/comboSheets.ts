import { createSheetProvider } from "../../design/sheets/createSheetProvider";
import { loadLater } from "../../foundation/loadLater";

/** Two picks may not be combined: the user keeps one. */
export const [RestrictedCombinationModalProvider, useRestrictedCombo] = createSheetProvider(
  loadLater(() => import("./sheets/RestrictedComboModal")),
  ({ show }) => ({ showRestrictedComboModal: show }),
);

/** Two picks go together but pay less: the user decides, or only reads why. */
export const [EdgeComboModalProvider, useEdgeCombo] = createSheetProvider(
  loadLater(() => import("./sheets/EdgeComboModal")),
  ({ show }) => ({ showAcceptEdgeComboPairModal: show }),
);

/** A player can be picked once in an event: the new pick takes the old one's place, or not. */
export const [ReplacePickProvider, useReplacePick] = createSheetProvider(
  loadLater(() => import("./sheets/ReplacePickModal")),
  ({ show }) => ({ showReplacePickModal: show }),
);
