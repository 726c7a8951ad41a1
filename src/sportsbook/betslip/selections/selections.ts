import { initialState, type SbkBetSlipState, type SelectionInput } from "../slip";
import { getSubmittedBets } from "../submitted";
import { BetIds, MAX_SELECTIONS } from "../vocabulary";

type State = SbkBetSlipState;

const without = <Of>(records: Readonly<Record<string, Of>>, isGone: (id: string) => boolean) =>
  Object.fromEntries(Object.entries(records).filter(([id]) => !isGone(id)));

/** Does nothing if the slip is full. */
export function addSelection(state: State, { option, market, event }: SelectionInput): State {
  if (state.selectionOrder.length >= MAX_SELECTIONS) return state;
  const { id } = option;
  const isEventNew = !state.eventOrder.includes(event.id);
  const selection = state.selections[id] ?? {
    id,
    optionId: id,
    marketId: market.id,
    eventId: event.id,
    // Without same-game combinations, only an event's first selection joins the combination.
    isComboEnabled: isEventNew || !state.sgpEventDisabled[event.id],
  };
  return {
    ...state,
    selections: { ...state.selections, [id]: selection },
    selectionOrder: state.selectionOrder.includes(id) ? state.selectionOrder : [...state.selectionOrder, id],
    options: { ...state.options, [id]: option },
    markets: { ...state.markets, [market.id]: market },
    events: { ...state.events, [event.id]: event },
    eventOrder: isEventNew ? [...state.eventOrder, event.id] : state.eventOrder,
    sgpEventDisabled: { ...state.sgpEventDisabled, [event.id]: !event.is_sgp_enabled },
  };
}

/** Removes a selection with its bet, and with the market and event if no other selection needs them. */
export function removeSelection(state: State, id: string): State {
  const removed = state.selections[id];
  if (!removed) return state;
  const selections = without(state.selections, (selectionId) => selectionId === id);
  const others = Object.values(selections);
  const isMarketGone = !others.some(({ marketId }) => marketId === removed.marketId);
  const isEventGone = !others.some(({ eventId }) => eventId === removed.eventId);
  const isBetGone = (betId: string) => betId === id || (betId === BetIds.COMBO && others.length < 2);
  const isEdited = state.editBetId === id;
  return {
    ...state,
    selections,
    selectionOrder: state.selectionOrder.filter((selectionId) => selectionId !== id),
    options: without(state.options, (optionId) => optionId === id),
    sgpPrices: without(state.sgpPrices, (key) => key.split("-").includes(id)),
    markets: isMarketGone ? without(state.markets, (marketId) => marketId === removed.marketId) : state.markets,
    events: isEventGone ? without(state.events, (eventId) => eventId === removed.eventId) : state.events,
    eventOrder: isEventGone ? state.eventOrder.filter((eventId) => eventId !== removed.eventId) : state.eventOrder,
    bets: without(state.bets, isBetGone),
    betOrder: state.betOrder.filter((betId) => !isBetGone(betId)),
    showKeyboard: state.showKeyboard && !isEdited,
    editBetId: isEdited ? null : state.editBetId,
  };
}

/** Adds a selection to the combination, or removes it. */
export function toggleComboSelection(state: State, id: string): State {
  const toggled = state.selections[id];
  if (!toggled) return state;
  const { eventId, isComboEnabled } = toggled;
  if (state.sgpEventDisabled[eventId] && !isComboEnabled) {
    const selections = Object.entries(state.selections).map(([otherId, other]) => [
      otherId,
      other.eventId === eventId ? { ...other, isComboEnabled: otherId === id } : other,
    ]);
    return { ...state, selections: Object.fromEntries(selections) };
  }
  return {
    ...state,
    selections: { ...state.selections, [id]: { ...toggled, isComboEnabled: !isComboEnabled } },
    sgpTemporaryIssue: { ...state.sgpTemporaryIssue, [eventId]: false },
  };
}

/**
 * Removes the placed bets from the slip, and their selections unless the user wants to keep them. A bet with a stake that wasn't
 * sent stays.
 */
export function removePlacedBets(state: State): State {
  const { keepSelectionsInBetSlip, submittedState, selectionOrder, betOrder, bets } = state;
  const placed = getSubmittedBets(submittedState).map(({ id }) => id);
  const left = betOrder.filter((id) => bets[id]?.stake && !placed.includes(id));
  const isAllKept = keepSelectionsInBetSlip || left.includes(BetIds.COMBO);
  const rest = selectionOrder.filter((id) => !isAllKept && !left.includes(id)).reduce(removeSelection, state);
  return {
    ...initialState,
    undecidedBets: state.undecidedBets,
    stakeConstraints: state.stakeConstraints,
    eventOrder: rest.eventOrder,
    selectionOrder: rest.selectionOrder,
    options: rest.options,
    markets: rest.markets,
    events: rest.events,
    selections: rest.selections,
    sgpEventDisabled: rest.sgpEventDisabled,
    sgpPrices: rest.sgpPrices,
    bets: without(rest.bets, (id) => !left.includes(id)),
    betOrder: rest.betOrder.filter((id) => left.includes(id)),
  };
}
