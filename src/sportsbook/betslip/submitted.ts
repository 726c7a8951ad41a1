import { sum } from "../../foundation/money/money";
import { getOffer, nameBet, type OfferedBet } from "./offer";
import type { SbkBetSlipState, SelectionInput, SubmittedBet, SubmittedState } from "./slip";
import { BetIds } from "./vocabulary";

const describe = ({ id, betType, stake, isKivoBucks }: OfferedBet) => ({ id, betType, stake, isKivoBucks });

/** The slip as it is placed. */
export function submittedStateOf(state: SbkBetSlipState): SubmittedState {
  const { selections, selectionOrder, events, markets, options } = state;
  const { placed } = getOffer(state);
  const combo = placed.find(({ id }) => id === BetIds.COMBO);
  return {
    selections,
    selectionOrder,
    events,
    markets,
    options,
    singlesBets: placed.filter((bet) => bet !== combo).map(describe),
    comboBet: combo && {
      selections: combo.legs.map(({ selection }) => selection),
      bet: describe(combo),
    },
    submittedBets: {},
  };
}

export const getSubmittedBets = ({ singlesBets, comboBet }: SubmittedState) =>
  comboBet ? [...singlesBets, comboBet.bet] : singlesBets;

export const nameSubmittedBets = ({ singlesBets, comboBet }: SubmittedState) => [
  ...singlesBets.map(({ id }) => id),
  ...nameBet(BetIds.COMBO, comboBet?.selections.map(({ id }) => id) ?? []),
];

/** What has been placed, also where the service has carried a placement out twice. */
export function getBetSummary(submitted: SubmittedState, placed: readonly SubmittedBet[]) {
  const stakes = new Map(getSubmittedBets(submitted).map(({ id, stake = 0 }) => [id, stake]));
  return {
    totalCount: placed.length,
    wageredAmount: sum(...placed.map(({ localId }) => stakes.get(localId) ?? 0)),
    betIds: placed.map(({ globalId }) => globalId),
  };
}

/** What was placed but is no longer on the slip, though the user wanted to keep it. */
export const getSubmittedNotAddedSelections = (
  selections: SbkBetSlipState["selections"],
  { selections: submitted, selectionOrder, options, markets, events }: SubmittedState,
): SelectionInput[] =>
  selectionOrder.flatMap((id) => {
    const selection = selections[id] ? undefined : submitted[id];
    const option = selection && options[selection.optionId];
    const market = selection && markets[selection.marketId];
    const event = selection && events[selection.eventId];
    return option && market && event ? [{ option, market, event }] : [];
  });
