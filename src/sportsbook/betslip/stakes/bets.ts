import type { BetSlipBet, SbkBetSlipState, SubmittedBet } from "../slip";
import type { BetTypes } from "../vocabulary";

/** Changes a bet, or begins it. */
export const changeBet = (state: SbkBetSlipState, id: string, changes: Partial<BetSlipBet>): SbkBetSlipState => ({
  ...state,
  bets: { ...state.bets, [id]: { ...state.bets[id], ...changes, id } },
  betOrder: state.betOrder.includes(id) ? state.betOrder : [...state.betOrder, id],
});

export const changeStake = (
  state: SbkBetSlipState,
  id: string,
  stake: number,
  displayStake: string,
  betType: BetTypes,
) => changeBet(state, id, { betType, stake, displayStake, isKivoBucks: stake === 0 ? undefined : state.useKivoBucks });

/** Takes the stakes of placed bets off the slip, so that the next press doesn't place them again. */
export function dropStakes(state: SbkBetSlipState, placed: readonly SubmittedBet[]): SbkBetSlipState {
  const isPlaced = (id: string) => placed.some(({ localId }) => localId === id);
  return {
    ...state,
    bets: Object.fromEntries(Object.entries(state.bets).filter(([id]) => !isPlaced(id))),
    betOrder: state.betOrder.filter((id) => !isPlaced(id)),
  };
}
