import type { BetSlipBet, SbkBetSlipState } from "../slip";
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
