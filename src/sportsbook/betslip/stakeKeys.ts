import {
  getNextValueOnBackspacePress,
  getNextValueOnDecimalPress,
  getNextValueOnNumberPress,
} from "../../design/inputs/amountText";
import { runStoreUpdate } from "../../foundation/effects/storeUpdates";
import { useSbkBetSlipStore } from "./betSlipStore";
import { getOffer, type OfferedBet } from "./offer";
import { BetTypes } from "./vocabulary";

/** Whether the stake was typed since its field was opened. */
let isTyped = false;
useSbkBetSlipStore.subscribe(({ editBetId, showKeyboard }, before) => {
  if (editBetId !== before.editBetId || showKeyboard !== before.showKeyboard) isTyped = false;
});

/** A notice may stand in the field's place. */
const hasStakeField = ({ betType, isSuspended, legs, hasMaxOddsError }: OfferedBet) =>
  betType === BetTypes.Single ? !isSuspended : legs.length > 1 && !hasMaxOddsError;

function findTypedBet() {
  const slip = useSbkBetSlipStore.getState();
  const { bets, action } = getOffer(slip);
  const bet = slip.showKeyboard && action !== "wait" ? bets[slip.editBetId ?? ""] : undefined;
  return bet && hasStakeField(bet) ? bet : undefined;
}

/** Changes the stake that is being typed, as the key before left it. One that is out of sight stays as it is. */
function edit(next: (text: string) => string) {
  const bet = findTypedBet();
  if (!bet) return;
  const { bets, actions } = useSbkBetSlipStore.getState();
  const text = bets[bet.id]?.displayStake ?? "";
  const typed = next(text);
  isTyped = true;
  if (typed !== text) runStoreUpdate(() => actions.updateStake(bet.id, Number(typed) || 0, typed, bet.betType));
}

/** "20" typed over a stake of 5 is 20, and not 520. */
const type = (next: (text: string) => string) => edit((text) => next(isTyped ? text : ""));

/**
 * For what the user does to a bet while its stake is typed. Where something else has taken the field away, the pad stays: a
 * quick finger would hit what comes out from under it.
 */
export function closeIdlePad() {
  if (!findTypedBet()) useSbkBetSlipStore.getState().actions.setShowKeyboard(false);
}

/** What the number pad's keys do. They stay the same, so that the pad is never drawn anew. */
export const stakeKeys = {
  onNumberPress: (digit: number) => type((text) => getNextValueOnNumberPress(text, digit)),
  onDecimalPress: (sign: string) => type((text) => getNextValueOnDecimalPress(text, sign)),
  onBackspacePress: () => edit((text) => (text ? getNextValueOnBackspacePress(text) : text)),
};
