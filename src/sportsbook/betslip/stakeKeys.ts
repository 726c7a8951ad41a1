import {
  getNextValueOnBackspacePress,
  getNextValueOnDecimalPress,
  getNextValueOnNumberPress,
} from "../../design/inputs/amountText";
import { runStoreUpdate } from "../../foundation/stores/storeUpdates";
import { useSbkBetSlipStore } from "./betSlipStore";
import { getPricedSlip } from "./pricedSlip";
import type { PricedBet } from "./pricedSlipTypes";
import { BetTypes } from "./vocabulary";

/** Whether a key was pressed since the field was opened. */
let hasPressedKey = false;
useSbkBetSlipStore.subscribe(({ editBetId, showKeyboard }, before) => {
  if (editBetId !== before.editBetId || showKeyboard !== before.showKeyboard) hasPressedKey = false;
});

/** Whether the bet's stake field is shown. Otherwise a notice is shown instead. */
const hasStakeField = ({ betType, isSuspended, legs, hasMaxOddsError }: PricedBet) =>
  betType === BetTypes.Single ? !isSuspended : legs.length > 1 && !hasMaxOddsError;

/** Returns the bet whose stake the pad can change now. */
function findTypedBet() {
  const slip = useSbkBetSlipStore.getState();
  const { bets, action } = getPricedSlip(slip);
  // While the bets are being placed, the user has to wait, and their stakes can't change.
  const isSubmitting = action === "wait";
  const bet = slip.showKeyboard && !isSubmitting ? bets[slip.editBetId ?? ""] : undefined;
  return bet && hasStakeField(bet) ? bet : undefined;
}

/** Changes the stake that is being typed. Does nothing if its field isn't shown. */
function changeText(getNextText: (text: string) => string) {
  const bet = findTypedBet();
  if (!bet) return;
  const { bets, actions } = useSbkBetSlipStore.getState();
  const text = bets[bet.id]?.displayStake ?? "";
  const nextText = getNextText(text);
  hasPressedKey = true;
  if (nextText === text) return;
  runStoreUpdate(() => actions.updateStake(bet.id, Number(nextText) || 0, nextText, bet.betType));
}

/** The first key replaces the stake: typing 20 over a stake of 5 results in 20, not 520. */
const enterCharacter = (getNextText: (text: string) => string) =>
  changeText((text) => getNextText(hasPressedKey ? text : ""));

/**
 * Closes the pad if the stake field is no longer shown. Call this only after a change by the user. If a push from the service
 * removes the field, the pad has to stay open: the next tap would hit what was below it.
 */
export function closePadIfFieldIsGone() {
  if (!findTypedBet()) useSbkBetSlipStore.getState().actions.setShowKeyboard(false);
}

/** Handlers for the pad's keys. Constants, so that they don't rerender the pad. */
export const stakeKeys = {
  onNumberPress: (digit: number) => enterCharacter((text) => getNextValueOnNumberPress(text, digit)),
  onDecimalPress: (sign: string) => enterCharacter((text) => getNextValueOnDecimalPress(text, sign)),
  onBackspacePress: () => changeText((text) => (text ? getNextValueOnBackspacePress(text) : text)),
};
