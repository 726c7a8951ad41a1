import {
  getNextValueOnBackspacePress,
  getNextValueOnDecimalPress,
  getNextValueOnNumberPress,
} from "../../../design/inputs/amountText";
import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import { runStoreUpdate } from "../../../foundation/effects/storeUpdates";
import type { Currency } from "../../../foundation/graphql/enumerations";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { BetIds, BetSubmissionStatus, BetTypes } from "../../betslip/vocabulary";

const { updateStake, updateStakeCurrency, toggleUseKivoBucks } = useSbkBetSlipStore.getState().actions;

/** Whether the stake was typed since its field was opened. */
let isTyped = false;
useSbkBetSlipStore.subscribe(({ editBetId, showKeyboard }, before) => {
  if (editBetId !== before.editBetId || showKeyboard !== before.showKeyboard) isTyped = false;
});

/** Changes the stake that is being typed, as the key before left it. */
function edit(next: (text: string) => string) {
  const { editBetId, bets, betSubmissionStatus } = useSbkBetSlipStore.getState();
  if (editBetId === null || betSubmissionStatus === BetSubmissionStatus.Submitting) return;
  const text = bets[editBetId]?.displayStake ?? "";
  const typed = next(text);
  isTyped = true;
  if (typed === text) return;
  const betType = editBetId === BetIds.COMBO ? BetTypes.Combo : BetTypes.Single;
  runStoreUpdate(() => updateStake(editBetId, Number(typed) || 0, typed, betType));
}

/** "20" typed over a stake of 5 is 20, and not 520. */
const type = (next: (text: string) => string) => edit((text) => next(isTyped ? text : ""));

/** What the keys do. They stay the same, so that the pad is never drawn anew. */
export const keys = {
  onNumberPress: (digit: number) => type((text) => getNextValueOnNumberPress(text, digit)),
  onDecimalPress: (sign: string) => type((text) => getNextValueOnDecimalPress(text, sign)),
  onBackspacePress: () => edit((text) => (text ? getNextValueOnBackspacePress(text) : text)),
};

/** Stakes the other money. */
export function switchCurrency(currency: Currency) {
  const { editBetId } = useSbkBetSlipStore.getState();
  runStoreUpdate(() => {
    toggleUseKivoBucks();
    if (editBetId !== null) updateStakeCurrency(editBetId, currency);
  });
  GASbkEvents.toggleCurrency();
}
