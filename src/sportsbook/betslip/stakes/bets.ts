import type { BetSlipBet, SbkBetSlipState } from "../slip";
import type { BetTypes } from "../vocabulary";

/** Updates a bet, or creates it. */
const changeBet = (state: SbkBetSlipState, id: string, changes: Partial<BetSlipBet>): SbkBetSlipState => ({
  ...state,
  bets: { ...state.bets, [id]: { ...state.bets[id], ...changes, id } },
  betOrder: state.betOrder.includes(id) ? state.betOrder : [...state.betOrder, id],
});

/** `displayStake` is the stake as the user typed it. */
export function changeStake(
  state: SbkBetSlipState,
  id: string,
  stake: number,
  displayStake: string,
  betType: BetTypes,
) {
  // An empty field has no currency yet: it shows the one chosen on the number pad.
  const isKivoBucks = stake === 0 ? undefined : state.useKivoBucks;
  return changeBet(state, id, { betType, stake, displayStake, isKivoBucks });
}

/** Switches the number pad between cash and Kivo Bucks, and with it the bet whose stake is being typed. */
export function toggleStakeCurrency(state: SbkBetSlipState): SbkBetSlipState {
  const { editBetId, useKivoBucks } = state;
  return {
    ...(editBetId === null ? state : changeBet(state, editBetId, { isKivoBucks: !useKivoBucks })),
    useKivoBucks: !useKivoBucks,
  };
}

/** Whether a submitted bet is still on the slip with the same stake. By now the user may have typed another one. */
export const isUnchangedOnSlip = ({ bets }: SbkBetSlipState, { id, stake, isKivoBucks }: BetSlipBet) =>
  bets[id]?.stake === stake && !!bets[id]?.isKivoBucks === !!isKivoBucks;

/**
 * Removes placed bets from the slip, so that the next press doesn't place them again. Their selections stay, and so does a bet
 * whose stake the user has changed since.
 */
export function removeUnchangedBets(state: SbkBetSlipState, placed: readonly BetSlipBet[]): SbkBetSlipState {
  const isPlaced = (id: string) => placed.some((bet) => bet.id === id && isUnchangedOnSlip(state, bet));
  return {
    ...state,
    bets: Object.fromEntries(Object.entries(state.bets).filter(([id]) => !isPlaced(id))),
    betOrder: state.betOrder.filter((id) => !isPlaced(id)),
  };
}
