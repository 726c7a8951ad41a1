import { CancelledError } from "@tanstack/react-query";
import { SgpOddsSchema } from "../../../foundation/answers/bets";
import { GenericError } from "../../../foundation/rest/errors";
import { path } from "../../../foundation/rest/fields";
import { morvane } from "../../../foundation/rest/morvane";
import { queryClient } from "../../../foundation/rest/queryClient";
import { productFlag } from "../../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import {
  SgpBetError,
  sgpConflictingErrorCodeSchema,
  sgpDisabledErrorCodeSchema,
  sgpTemporaryErrorCodeSchema,
} from "../errors";
import { type Group, getOffer, groupOf } from "../offer";
import { movePrice } from "../price";
import type { BetSlipSelection, SbkBetSlipState, SgpPrice } from "../slip";

type State = SbkBetSlipState;
type Change = (state: State) => State;

/** What selections of one event pay together; false where they exclude each other. */
type SgpOdds = number | false;

/** In milliseconds. */
const FRESH_FOR = 30_000;

const isTemporary = (error: unknown) => error instanceof SgpBetError && sgpTemporaryErrorCodeSchema(error.code);

async function getSgpOdds({ eventId, selections }: Group): Promise<SgpOdds> {
  if (!productFlag("sgp_enabled")(useJurisdictionStore.getState()))
    throw new SgpBetError("sgp_not_enabled", "sgp_not_enabled");
  const bets = selections.map(({ marketId, optionId }) => ({ side_bet_id: marketId, side_bet_option_id: optionId }));
  try {
    const { data } = await morvane.post(path`/bet-builder`, SgpOddsSchema, { json: { event_id: eventId, bets } });
    if (data.odds > 0) return data.odds;
  } catch (error) {
    if (!(error instanceof GenericError)) throw error;
    const [code = "sgp_temporarily_unavailable"] = error.error_codes;
    if (sgpConflictingErrorCodeSchema(code)) return false;
    throw new SgpBetError(error.message || "Unable to generate SGP or bet builder odds.", code);
  }
  throw new SgpBetError("The answer holds no odds.", "sgp_not_available_pricing");
}

const isCombined = ({ eventId, key }: Group, state: State) => getOffer(state).combo.groups.get(eventId)?.key === key;

const queryKeyOf = ({ key }: Pick<Group, "key">) => ["sgpOdds", key];

const sgpOddsQuery = (group: Group, getState: () => State) => ({
  queryKey: queryKeyOf(group),
  queryFn: () => getSgpOdds(group),
  staleTime: FRESH_FOR,
  // Nobody waits for a group that isn't in the combination.
  retry: (failures: number, error: Error) => failures < 3 && isTemporary(error) && isCombined(group, getState()),
  retryDelay: 1000,
});

export const isBeingRead = (group: Group) => queryClient.isFetching({ queryKey: queryKeyOf(group) }) > 0;

/** The groups that the combination would have with one leg switched on or off. */
export function findNextGroups(state: State): Group[] {
  const { bets } = getOffer(state);
  const open = state.selectionOrder.flatMap((id) => (bets[id]?.isOpen ? (state.selections[id] ?? []) : []));
  return open.flatMap(({ id: toggledId, eventId }) => {
    if (state.sgpEventDisabled[eventId]) return [];
    const selections = open.filter(
      ({ id, isComboEnabled, ...selection }) => selection.eventId === eventId && isComboEnabled !== (id === toggledId),
    );
    return selections.length > 1 ? [groupOf(eventId, selections, state)] : [];
  });
}

/** Reads a price that may be needed soon, unless it was asked for lately. Never fails. */
export async function prefetchSgpOdds(group: Group, getState: () => State) {
  if (!group.selections.every(({ id }) => getState().selections[id])) return;
  const { dataUpdatedAt = 0, errorUpdatedAt = 0 } = queryClient.getQueryState(queryKeyOf(group)) ?? {};
  if (Date.now() - Math.max(dataUpdatedAt, errorUpdatedAt) < FRESH_FOR) return;
  await queryClient.prefetchQuery(sgpOddsQuery(group, getState));
}

const priceAt = (odds: SgpOdds, price: SgpPrice = { odds: 0 }): SgpPrice => ({
  ...movePrice(price, odds || 0),
  isConflicting: odds === false,
});

/**
 * Forgets what groups pay that have left the combination: nobody tells how that moves. What the user has agreed to stays
 * known. A group that has come begins with the odds that were last read for it.
 */
export function followGroups(state: State): State {
  const { sgpPrices } = state;
  const groups = [...getOffer(state).combo.groups.values()].filter(({ selections }) => selections.length > 1);
  const left = Object.entries(sgpPrices).flatMap(([key, price]) =>
    price.odds && !groups.some((group) => group.key === key) ? [[key, movePrice(price, 0)] as const] : [],
  );
  const come = groups.flatMap(({ key, odds, isConflicting }) => {
    const known = odds || isConflicting ? undefined : queryClient.getQueryData<SgpOdds>(queryKeyOf({ key }));
    return known === undefined ? [] : [[key, priceAt(known, sgpPrices[key])] as const];
  });
  if (!left.length && !come.length) return state;
  return { ...state, sgpPrices: { ...sgpPrices, ...Object.fromEntries([...left, ...come]) } };
}

function combineOnly(state: State, isCombined: (selection: BetSlipSelection) => boolean): State {
  const changed = Object.values(state.selections)
    .filter((selection) => selection.isComboEnabled !== isCombined(selection))
    .map((selection) => [selection.id, { ...selection, isComboEnabled: !selection.isComboEnabled }]);
  return { ...state, selections: { ...state.selections, ...Object.fromEntries(changed) } };
}

/** Leaves only the first of these selections in the combination. */
function handleSgpError(state: State, selectionIds: readonly string[]) {
  const first = state.selectionOrder.find((id) => selectionIds.includes(id));
  return combineOnly(state, ({ id, isComboEnabled }) => (selectionIds.includes(id) ? id === first : isComboEnabled));
}

/** Takes the whole event out of the combination. */
const handleSgpToggleOff = (state: State, disabledEventId: string) =>
  combineOnly(state, ({ eventId, isComboEnabled }) => isComboEnabled && eventId !== disabledEventId);

/**
 * Reads what a group pays; `isAnew` also where the last answer isn't half a minute old. Gives the change for the slip as it
 * is by then, so that what others have changed meanwhile stays. Never fails.
 */
export async function readSgpOdds(group: Group, getState: () => State, isAnew: boolean): Promise<Change> {
  const { eventId, key, selections } = group;
  const disable: Change = (state) =>
    handleSgpError(
      { ...state, sgpEventDisabled: { ...state.sgpEventDisabled, [eventId]: true } },
      selections.map(({ id }) => id),
    );
  if (getState().sgpEventDisabled[eventId]) return disable;
  const whileCombined =
    (change: Change): Change =>
    (state) =>
      isCombined(group, state) ? change(state) : state;
  try {
    const query = sgpOddsQuery(group, getState);
    const odds = await queryClient.fetchQuery({ ...query, staleTime: isAnew ? 0 : query.staleTime });
    return whileCombined((state) => ({
      ...state,
      sgpPrices: { ...state.sgpPrices, [key]: priceAt(odds, state.sgpPrices[key]) },
      sgpTemporaryIssue: { ...state.sgpTemporaryIssue, [eventId]: false },
    }));
  } catch (error) {
    if (error instanceof CancelledError) return (state) => state;
    if (error instanceof SgpBetError && sgpDisabledErrorCodeSchema(error.code)) return disable;
    return whileCombined((state) =>
      handleSgpToggleOff({ ...state, sgpTemporaryIssue: { ...state.sgpTemporaryIssue, [eventId]: true } }, eventId),
    );
  }
}
