import { fillIn } from "../foundation/fillIn";
import { tellers } from "../foundation/money/telling";
import { showPlayerCard } from "./players/playerCard";
import { lobby, slipSheets } from "./slip/slipNeighbours";
import { showAcceptEdgeComboPairModal, showReplacePickModal, showRestrictedComboModal } from "./slipSheets/comboSheets";
import { showInfoLineupUpdateModal, showLineupUpdateModal } from "./slipSheets/lineupSheets";

export function registerPicks() {
  fillIn(tellers, {
    entry: async (wishes) => (await import("./submission/placing/submission")).entryTeller(wishes),
  });
  fillIn(slipSheets, {
    showLineupUpdateModal,
    showInfoLineupUpdateModal,
    showRestrictedComboModal,
    showAcceptEdgeComboPairModal,
    showReplacePickModal,
  });
  fillIn(lobby, { showPlayerCard });
}
