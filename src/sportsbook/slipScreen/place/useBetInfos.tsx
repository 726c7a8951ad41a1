import { useShallow } from "zustand/react/shallow";
import { t } from "../../../foundation/texts/texts";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import {
  adjustedPayout,
  getBets,
  getComboOdds,
  getComboSelections,
  hasMaxOddsError,
  isComboBetSelectionsValid,
  isOptionSuspended,
} from "../../betslip/calculations";
import type { SbkBetSlipState } from "../../betslip/slip";
import { BetIds } from "../../betslip/vocabulary";
import type { BetInfo } from "../../slipCards/BetInfoSheet";
import { SelectionTitle } from "../../slipCards/SelectionTitle";

function describeCombo(state: SbkBetSlipState, previousOdds?: number): BetInfo {
  const { stake, isKivoBucks } = state.bets[BetIds.COMBO] ?? {};
  const odds = getComboOdds(state);
  const payout = adjustedPayout(odds, { id: BetIds.COMBO, stake, isKivoBucks });
  const name = t("bets:combo_bet_name", { count: getComboSelections(state).length });
  return { id: BetIds.COMBO, name, odds, previousOdds, stake, payout, isKivoBucks };
}

function describeSingle(state: SbkBetSlipState, id: string, previousOdds?: number): BetInfo[] {
  const { selections, options, events, markets, producerStatus, bets } = state;
  const [selection, option] = [selections[id], options[id]];
  const event = events[selection?.eventId ?? ""];
  const market = markets[selection?.marketId ?? ""];
  if (!option || !event || !market) return [];
  const { stake, isKivoBucks } = bets[id] ?? {};
  const isSuspended = previousOdds === undefined && isOptionSuspended(option.status, producerStatus, market.published);
  const name = <SelectionTitle event={event} market={market} isSuspended={isSuspended} />;
  const payout = adjustedPayout(option.odds, { id, stake, isKivoBucks });
  return [{ id, name, odds: option.odds, previousOdds, stake, payout, isSuspended, isKivoBucks }];
}

/** All that has a stake, the combination first. */
function describeStaked(state: SbkBetSlipState): BetInfo[] {
  const staked = getBets(state).filter((bet) => bet.stake && !hasMaxOddsError(bet, state));
  const hasCombo = staked.some(({ id }) => id === BetIds.COMBO) && isComboBetSelectionsValid(state);
  const singles = staked.flatMap(({ id }) => (id === BetIds.COMBO ? [] : describeSingle(state, id)));
  return hasCombo ? [describeCombo(state), ...singles] : singles;
}

/** All whose price the user hasn't accepted yet. */
function describeChanged(state: SbkBetSlipState): BetInfo[] {
  const [odds, previousOdds] = [getComboOdds(state), getComboOdds(state, true)];
  const hasCombo = odds !== previousOdds && odds !== 1 && getComboSelections(state).length > 1;
  const singles = state.selectionOrder.flatMap((id) =>
    id in state.oddsChanges ? describeSingle(state, id, state.oddsChanges[id]) : [],
  );
  return hasCombo ? [describeCombo(state, previousOdds), ...singles] : singles;
}

/** The parts of the slip that the tables are made of: a score or a typed key elsewhere draws none anew. */
const parts = ({
  bets,
  options,
  selections,
  sgpOdds,
  oddsChanges,
  sgpOddsChanges,
  producerStatus,
}: SbkBetSlipState) => [bets, options, selections, sgpOdds, oddsChanges, sgpOddsChanges, producerStatus];

function useBetInfos(describe: (state: SbkBetSlipState) => BetInfo[]) {
  useSbkBetSlipStore(useShallow(parts));
  return describe(useSbkBetSlipStore.getState());
}

export const useBetSummary = () => useBetInfos(describeStaked);
export const useMultiplierChangedBets = () => useBetInfos(describeChanged);
