/*
 * Derives what the bet slip displays from its state: stake and payout totals, bet counts, the best
 * odds on offer, and whether the slip can be placed or has changed odds to accept. The totals and
 * counts of bets start from the valid bets, so a bet that `isBetValid` rejects adds nothing to
 * them. Selectors that take an id return a function of the state, while the others read the state
 * directly. Nothing here writes to the state, and the odds and validity rules themselves come from
 * the calculations module.
 */
import { sum } from "../../foundation/money/money";
import { AcceptMultiplierChanges } from "../../session/account/userSettings";
import {
  calculatePayout,
  generateSgpOddsId,
  getBets,
  getComboBetType,
  getComboOdds,
  groupSelectionIdsByEvent,
  isBetKivoBucks,
  isBetValid,
  isComboBetSelectionsValid,
  isOptionOpen,
} from "./calculations";
import type { BetSlipBet, SbkBetSlipState } from "./slip";
import { BetIds, BetTypes, ComboBetTypes } from "./vocabulary";

type State = Readonly<SbkBetSlipState>;

// Those that build a list or a record are read through `useShallow`: it is a new one each time.

export const validBetsSelector = (state: State) => getBets(state).filter((bet) => isBetValid(bet, state));

/**
 * A bet without a stake counts as 0, so callers needn't filter such bets out first.
 */
const stakeOf = (bets: readonly BetSlipBet[]) => sum(...bets.map(({ stake = 0 }) => stake));

export const totalStakeSelector = (state: State) => stakeOf(validBetsSelector(state));
/**
 * Bets whose `isKivoBucks` is unset count as cash. This and the next total split the valid bets
 * without overlap, so a bet is in exactly one of them.
 */
export const totalCashStakeSelector = (state: State) =>
  stakeOf(validBetsSelector(state).filter(({ isKivoBucks }) => !isKivoBucks));
export const totalKivoBucksStakeSelector = (state: State) =>
  stakeOf(validBetsSelector(state).filter(({ isKivoBucks }) => isKivoBucks));

export const totalPayoutSelector = (state: State) =>
  sum(...validBetsSelector(state).map((bet) => calculatePayout(bet, state)));

/**
 * Unlike the total payout, this doesn't check whether the bet is valid, so a single bet can show a
 * payout that the total leaves out. An id without a bet gives 0.
 */
export const betPayoutSelector = (betId: string) => (state: State) => {
  const bet = state.bets[betId];
  return bet ? calculatePayout(bet, state) : 0;
};

export const activeSingleBetsSelector = (state: State) =>
  validBetsSelector(state).filter(({ betType, stake }) => betType === BetTypes.Single && stake);

/**
 * The slip holds one combination, under a fixed id, so the count is 1 or 0. Its current type
 * decides which counter gets it: a staked, valid SGP_Plus counts 0 as a script and 1 as a combo.
 */
const countCombo = (state: State, ...types: ComboBetTypes[]) =>
  state.bets[BetIds.COMBO]?.stake && isComboBetSelectionsValid(state) && types.includes(getComboBetType(state)) ? 1 : 0;

/** A script is a combination within one event. */
export const activeScriptBetCountSelector = (state: State) => countCombo(state, ComboBetTypes.SGP);
export const activeComboBetCountSelector = (state: State) =>
  countCombo(state, ComboBetTypes.Parlay, ComboBetTypes.SGP_Plus);

const hasStake = ({ stake = 0 }: BetSlipBet) => stake > 0;

export const totalBetCountSelector = (state: State) => validBetsSelector(state).filter(hasStake).length;
export const selectionCountSelector = (state: State) => state.selectionOrder.length;

export const eventSelector = (eventId: string) => (state: State) => state.events[eventId];
export const selectionSelector = (selectionId: string) => (state: State) => state.selections[selectionId];
/**
 * Filtering `selectionOrder` keeps the order of the slip. Ids without a selection are skipped.
 */
export const orderedSelectionIdsSelector = (eventId: string) => (state: State) =>
  state.selectionOrder.filter((id) => state.selections[id]?.eventId === eventId);

/** The bet with the highest odds that the slip offers now. */
export function betSlipBarSummarySelector(state: State): { betType?: BetTypes; odds: number } {
  const { selectionOrder, options, markets, producerStatus } = state;
  const singleOdds = selectionOrder
    .flatMap((id) => options[id] ?? [])
    .filter(({ status, marketId }) => isOptionOpen(status, producerStatus, !!markets[marketId]?.published))
    .map(({ odds }) => odds);
  // The 1 stands for "nothing on offer" and keeps `Math.max` from returning -Infinity when no
  // option is open.
  const bestSingle = Math.max(1, ...singleOdds);
  const comboOdds = getComboOdds(state);
  // On a tie the single wins. With open singles at 1.5 and 2.25, combined odds of 3.38 give the
  // combination, but combined odds of 2.25 give the single.
  if (comboOdds > bestSingle) return { betType: BetTypes.Combo, odds: comboOdds };
  return { betType: bestSingle > 1 ? BetTypes.Single : undefined, odds: bestSingle };
}

/** Whether the slip can be placed as it stands. */
export function isBetSlipValidSelector(state: State) {
  // An input error blocks the slip only if its bet is valid and has a stake.
  const staked = validBetsSelector(state).filter(hasStake);
  return (
    staked.length > 0 &&
    !state.totalStakeErrors.length &&
    !staked.some(({ stakeInputError }) => stakeInputError) &&
    !state.isSgpFetching
  );
}

export const isOddsKivoBucksSelector = (betId: string) => (state: State) => isBetKivoBucks(betId, state);

/** Odds that are missing, or 0, haven't fallen. */
const hasFallen = (odds: number | false | undefined, previousOdds: number | undefined) =>
  !!odds && !!previousOdds && odds < previousOdds;

/** Whether changed odds wait for the user. What the user's settings accept by themselves doesn't. */
export function showOddsChangeButtonSelector(state: State) {
  const { userSettings, options, oddsChanges, sgpOdds, sgpOddsChanges, totalStakeErrors } = state;
  switch (userSettings?.accept_multiplier_changes) {
    case AcceptMultiplierChanges.ALL:
      return false;
    // Only a fall needs consent: from 2.25 to 1.91 shows the button, from 2.25 to 3.1 doesn't. The
    // change records hold the previous odds, and groups are looked up by their present selections,
    // so an entry for a group that has since changed is ignored.
    case AcceptMultiplierChanges.HIGHER:
      return (
        Object.entries(oddsChanges).some(([id, previousOdds]) => hasFallen(options[id]?.odds, previousOdds)) ||
        [...groupSelectionIdsByEvent(state)].some(([eventId, ids]) => {
          const key = generateSgpOddsId(ids, eventId);
          return hasFallen(sgpOdds[key], sgpOddsChanges[key]);
        })
      );
    // Settings that haven't loaded end up here too, so any recorded change then needs consent,
    // whether up or down. A total stake error hides the button.
    default:
      return Object.keys({ ...oddsChanges, ...sgpOddsChanges }).length > 0 && !totalStakeErrors.length;
  }
}

export const comboOddsSelector = (state: State) => getComboOdds(state);
export const previousComboOddsSelector = (state: State) => getComboOdds(state, true);

/** Whether the combination holds odds that have changed and aren't accepted yet. */
export const hasComboOddsChangedSelector = (state: State) =>
  [...groupSelectionIdsByEvent(state)].some(([eventId, ids]) =>
    ids.length === 1
      ? ids.some((id) => id in state.oddsChanges)
      : generateSgpOddsId(ids, eventId) in state.sgpOddsChanges,
  );
