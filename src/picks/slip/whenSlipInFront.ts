import { navigationRef } from "../../frame/navigation/navigationRef";
import type { RouteName } from "../../frame/navigation/routes";

/** The screens on which the user picks players, or edits the slip. */
const screens: RouteName[] = [
  "PickemHome",
  "SearchScreen",
  "FantasyPickSlip",
  "EntryInputAmount",
  "QuickAmountSheetScreen",
];

function isSlipInFront() {
  if (!navigationRef.isReady()) return true; // in tests without a navigator
  const front = navigationRef.getRootState()?.routes.at(-1);
  return screens.some((name) => name === front?.name);
}

/**
 * Calls `ask` now if a question about the slip makes sense on the current screen. Over others, it would interrupt a deposit or seem
 * to be about a placed entry. Then calls `onLaterReturn` instead, when the user returns.
 */
export function whenSlipInFront({ ask, onLaterReturn }: { ask: () => void; onLaterReturn: () => void }) {
  if (isSlipInFront()) return ask();
  const unsubscribe = navigationRef.addListener("state", () => {
    if (!isSlipInFront()) return;
    unsubscribe();
    onLaterReturn();
  });
}
