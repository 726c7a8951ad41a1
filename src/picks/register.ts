import { fillIn } from "../foundation/fillIn";
import { outcomeNotifiers } from "../foundation/money/outcomes";
import { showPlayerCard } from "./players/playerCard";
import { lobby, slipSheets } from "./slip/slipPorts";
import {
  showAcceptEdgeComboPairModal,
  showInfoLineupUpdateModal,
  showLineupUpdateModal,
  showReplacePickModal,
  showRestrictedComboModal,
} from "./slipSheets/openSheets";

export function registerPicks() {
  fillIn(outcomeNotifiers, {
    cancellation: async (intents) => (await import("./cancelling/cancellation")).cancellationNotifier(intents),
    entry: async (intents) => (await import("./submission/placing/submission")).entryNotifier(intents),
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
