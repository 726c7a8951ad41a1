import { sum } from "../../foundation/money/money";
import type {
  BetSlipBet,
  BetSlipSelection,
  ProducerStatus,
  SbkBetSlipState,
  SelectionInput,
  SubmittedBet,
  SubmittedState,
} from "./slip";
import { BetTypes, ComboBetTypes } from "./vocabulary";

/** The highest odds that a bet may have. */
export const MAX_ODDS = 299;

type State = Readonly<SbkBetSlipState>;

export const isOptionOpen = (status: string, producerStatus: ProducerStatus, isPublished: boolean) =>
  status === "OPENED" && producerStatus === "UP" && isPublished;

/** An option can be neither open nor suspended: its status may be another word. */
export const isOptionSuspended = (status: string, producerStatus: ProducerStatus, isPublished: boolean) =>
  status === "SUSPENDED" || producerStatus === "DOWN" || !isPublished;

function isOpenOnSlip(optionId: string, { options, markets, producerStatus }: State) {
  const option = options[optionId];
  return !!option && isOptionOpen(option.status, producerStatus, !!markets[option.marketId]?.published);
}

const isComboSelectionEnabled = ({ isComboEnabled, optionId }: BetSlipSelection, state: State) =>
  isComboEnabled && isOpenOnSlip(optionId, state);

/** The combination's selections, in the order in which they were added. */
export const getComboSelections = (state: State) =>
  state.selectionOrder
    .flatMap((id) => state.selections[id] ?? [])
    .filter((selection) => isComboSelectionEnabled(selection, state));

type Groups = ReadonlyMap<string, readonly string[]>;
const groupsByState = new WeakMap<State, Groups>();

/** The ids of the combination's selections, by event. At each change of the slip nearly every part of it asks for them. */
export function groupSelectionIdsByEvent(state: State): Groups {
  const known = groupsByState.get(state);
  if (known) return known;
  const groups = new Map<string, string[]>();
  for (const { id, eventId } of getComboSelections(state)) groups.set(eventId, [...(groups.get(eventId) ?? []), id]);
  groupsByState.set(state, groups);
  return groups;
}

export const getActiveEventIds = (state: State) => [...groupSelectionIdsByEvent(state).keys()];

/** The key under which the odds of several selections of one event stand. */
export const generateSgpOddsId = (selectionIds: readonly string[], eventId: string) =>
  [...selectionIds, eventId].sort().join("-");

/** Whether exactly these selections of the event are in the combination. */
export const isComboGroup = (selectionIds: readonly string[], eventId: string, state: State) =>
  groupSelectionIdsByEvent(state).get(eventId)?.join() === selectionIds.join();

export const isConflictingGroup = (ids: readonly string[], eventId: string, { sgpOdds }: State) =>
  sgpOdds[generateSgpOddsId(ids, eventId)] === false;

/** Whether the selections of its event can't be combined. */
export const isConflictingSelection = ({ eventId }: BetSlipSelection, state: State) =>
  isConflictingGroup(groupSelectionIdsByEvent(state).get(eventId) ?? [], eventId, state);

export function getComboBetType(state: State): ComboBetTypes {
  const groups = [...groupSelectionIdsByEvent(state).values()];
  if (groups.length < 2) return ComboBetTypes.SGP;
  return groups.every(({ length }) => length === 1) ? ComboBetTypes.Parlay : ComboBetTypes.SGP_Plus;
}

/**
 * Rounds what a number reads as: 1.005 gives 1.01, though in binary it lies below. The service rounds odds so, and a bet
 * must name them exactly.
 */
export function roundToTwoDecimals(value: number) {
  const shift = (number: number, places: number) => {
    const [digits, exponent] = number.toExponential().split("e");
    return Number(`${digits}e${Number(exponent) + places}`);
  };
  return shift(Math.round(shift(value, 2)), -2);
}

/** With `previous`, the odds before the changes that the user hasn't accepted yet. */
export function getComboOdds(state: State, previous = false) {
  const groups = groupSelectionIdsByEvent(state);
  const factors = state.eventOrder.map((eventId) => {
    const [id, ...others] = groups.get(eventId) ?? [];
    if (!id) return 1;
    if (!others.length) return (previous ? state.oddsChanges[id] : undefined) ?? state.options[id]?.odds ?? 1;
    const key = generateSgpOddsId([id, ...others], eventId);
    return (previous ? state.sgpOddsChanges[key] : undefined) ?? (state.sgpOdds[key] || 1);
  });
  return roundToTwoDecimals(factors.reduce((product, factor) => product * factor, 1));
}

/** Before anything is taken off for free money. */
function getBetOdds({ id, betType }: BetSlipBet, state: State) {
  if (betType === BetTypes.Single) return state.options[id]?.odds ?? 0;
  return betType === BetTypes.Combo ? getComboOdds(state) : 0;
}

/** Also while the stake is still being typed. */
export const isBetKivoBucks = (betId: string, { bets, editBetId, showKeyboard, useKivoBucks }: State) =>
  bets[betId]?.isKivoBucks || (editBetId === betId && showKeyboard && useKivoBucks);

/** Free money isn't paid back, only what it wins. */
export const adjustOdds = (odds: number, isKivoBucks: boolean) => (isKivoBucks ? odds - 1 : odds);

export const getAdjustedOdds = (bet: BetSlipBet, state: State) =>
  adjustOdds(getBetOdds(bet, state), isBetKivoBucks(bet.id, state));

export const hasMaxOddsError = (bet: BetSlipBet, state: State) => getAdjustedOdds(bet, state) > MAX_ODDS;

/** Selections that can't be combined drop out together. */
export const isComboBetSelectionsValid = (state: State) =>
  [...groupSelectionIdsByEvent(state)].flatMap(([eventId, ids]) => (isConflictingGroup(ids, eventId, state) ? [] : ids))
    .length > 1;

function isBetSelectionsValid({ id, betType }: BetSlipBet, state: State) {
  if (betType === BetTypes.Single) return isOpenOnSlip(id, state);
  return betType === BetTypes.Combo && isComboBetSelectionsValid(state);
}

export const isBetValid = (bet: BetSlipBet, state: State) =>
  isBetSelectionsValid(bet, state) && !hasMaxOddsError(bet, state);

/** What the bet pays at these odds, to the cent. */
export const adjustedPayout = (odds: number | undefined, { stake = 0, isKivoBucks = false }: BetSlipBet) =>
  odds ? sum(adjustOdds(odds, isKivoBucks) * stake) : 0;

export const calculatePayout = (bet: BetSlipBet, state: State) => adjustedPayout(getBetOdds(bet, state), bet);

/** The slip's bets, in the order in which they were made. */
export const getBets = ({ bets, betOrder }: State) => betOrder.flatMap((id) => bets[id] ?? []);

export const getSubmittedBets = ({ singlesBets, comboBet }: SubmittedState) =>
  comboBet ? [...singlesBets, comboBet.bet] : singlesBets;

/** What has been placed, also where the service has carried a placement out twice. */
export function getBetSummary(submitted: SubmittedState, placed: readonly SubmittedBet[]) {
  const stakes = new Map(getSubmittedBets(submitted).map(({ id, stake = 0 }) => [id, stake]));
  return {
    totalCount: placed.length,
    wageredAmount: sum(...placed.map(({ localId }) => stakes.get(localId) ?? 0)),
    betIds: placed.map(({ globalId }) => globalId),
  };
}

/** "A, B & C" */
export const summarySentencesConjunctor = (sentences: readonly string[]) =>
  [sentences.slice(0, -1).join(", "), ...sentences.slice(-1)].filter(Boolean).join(" & ");

/** What was placed but is no longer on the slip, though the user wanted to keep it. */
export const getSubmittedNotAddedSelections = (
  selections: State["selections"],
  { selections: submitted, selectionOrder, options, markets, events }: SubmittedState,
): SelectionInput[] =>
  selectionOrder.flatMap((id) => {
    const selection = selections[id] ? undefined : submitted[id];
    const option = selection && options[selection.optionId];
    const market = selection && markets[selection.marketId];
    const event = selection && events[selection.eventId];
    return option && market && event ? [{ option, market, event }] : [];
  });

export const addEventOrder = (eventId: string, eventOrder: readonly string[]) =>
  eventOrder.includes(eventId) ? eventOrder : [...eventOrder, eventId];
