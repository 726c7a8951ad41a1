import { CancelledError } from "@tanstack/react-query";
import { isRecent } from "../../../device/clock/isRecent";
import { SgpOddsSchema } from "../../../foundation/responses/bets";
import { GenericError } from "../../../foundation/rest/errors";
import { path } from "../../../foundation/rest/fields";
import { morvaneSportsbook } from "../../../foundation/rest/morvane";
import { queryClient } from "../../../foundation/rest/queryClient";
import { NoResponseError } from "../../../foundation/rest/send";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { isSgpOffered } from "../../eventHeader/sameGame";
import {
  SgpBetError,
  sgpConflictingErrorCodeSchema,
  sgpDisabledErrorCodeSchema,
  sgpTemporaryErrorCodeSchema,
} from "../errors";
import { withNewOdds } from "../price";
import { createEventGroup, getPricedSlip } from "../pricedSlip";
import type { EventGroup } from "../pricedSlipTypes";
import type { BetSlipSelection, SbkBetSlipState, SgpPrice } from "../slip";

type State = SbkBetSlipState;
type Change = (state: State) => State;

/** The common odds of an event's selections. `false` if they exclude each other. */
type SgpOdds = number | false;

/** How long fetched odds are fresh, in ms. */
const STALE_TIME = 30_000;

const isTemporary = (error: unknown) => error instanceof SgpBetError && sgpTemporaryErrorCodeSchema(error.code);

async function getSgpOdds({ eventId, selections }: EventGroup): Promise<SgpOdds> {
  if (!isSgpOffered(useJurisdictionStore.getState())) throw new SgpBetError("sgp_not_enabled", "sgp_not_enabled");
  const bets = selections.map(({ marketId, optionId }) => ({ side_bet_id: marketId, side_bet_option_id: optionId }));
  try {
    const { data } = await morvaneSportsbook.post(path`/bet-builder`, SgpOddsSchema, {
      json: { event_id: eventId, bets },
      isBackground: true,
    });
    if (data.odds > 0) return data.odds;
  } catch (error) {
    if (!(error instanceof GenericError)) throw error;
    const [code = "sgp_temporarily_unavailable"] = error.error_codes;
    if (sgpConflictingErrorCodeSchema(code)) return false;
    throw new SgpBetError(error.message || "Unable to generate SGP or bet builder odds.", code);
  }
  throw new SgpBetError("The response has no odds.", "sgp_not_available_pricing");
}

/** Whether the combination contains exactly these selections of the event. */
const isInCombination = ({ eventId, priceKey }: EventGroup, state: State) =>
  getPricedSlip(state).combo.groups.get(eventId)?.priceKey === priceKey;

const queryKeyOf = ({ priceKey }: Pick<EventGroup, "priceKey">) => ["sgpOdds", priceKey];

const sgpOddsQuery = (group: EventGroup, getState: () => State) => ({
  queryKey: queryKeyOf(group),
  queryFn: () => getSgpOdds(group),
  staleTime: STALE_TIME,
  // Doesn't retry for a group that has left the combination.
  retry: (failures: number, error: Error) => failures < 3 && isTemporary(error) && isInCombination(group, getState()),
  retryDelay: 1000,
});

export const isFetchingSgpOdds = (group: EventGroup) => queryClient.isFetching({ queryKey: queryKeyOf(group) }) > 0;

/** Returns the groups that would result from adding one leg to the combination, or from removing one. */
export function findAdjacentGroups(state: State): EventGroup[] {
  const { bets } = getPricedSlip(state);
  const openIds = state.selectionOrder.filter((id) => bets[id]?.isOpen);
  const openSelections = openIds.flatMap((id) => state.selections[id] ?? []);
  return openSelections.flatMap((toggled) => {
    const { eventId } = toggled;
    if (state.sgpEventDisabled[eventId]) return [];
    const isEnabledAfterToggle = (selection: BetSlipSelection) =>
      selection === toggled ? !selection.isComboEnabled : selection.isComboEnabled;
    const legs = openSelections.filter((selection) => selection.eventId === eventId && isEnabledAfterToggle(selection));
    return legs.length > 1 ? [createEventGroup(eventId, legs, state)] : [];
  });
}

/** Fetches odds that may be needed soon, unless they were requested recently. Never throws. */
export async function prefetchGroupOdds(group: EventGroup, getState: () => State) {
  if (!group.selections.every(({ id }) => getState().selections[id])) return;
  const { dataUpdatedAt = 0, errorUpdatedAt = 0 } = queryClient.getQueryState(queryKeyOf(group)) ?? {};
  if (isRecent(Math.max(dataUpdatedAt, errorUpdatedAt), STALE_TIME)) return;
  await queryClient.prefetchQuery(sgpOddsQuery(group, getState));
}

const toSgpPrice = (odds: SgpOdds, price: SgpPrice = { odds: 0 }): SgpPrice => ({
  ...withNewOdds(price, odds || 0),
  isConflicting: odds === false,
});

/**
 * Adapts the prices to the groups in the combination. Groups that have left it lose their current odds, which aren't kept up to
 * date any more, but keep the odds that the user has accepted. New groups start with the odds in the query cache.
 */
export function syncSgpPrices(state: State): State {
  const { sgpPrices } = state;
  const groups = [...getPricedSlip(state).combo.groups.values()].filter(({ selections }) => selections.length > 1);
  const changes: Record<string, SgpPrice> = {};
  for (const [key, price] of Object.entries(sgpPrices)) {
    const isInUse = groups.some((group) => group.priceKey === key);
    if (price.odds && !isInUse) changes[key] = withNewOdds(price, 0);
  }
  for (const { priceKey, odds, isConflicting } of groups) {
    if (odds || isConflicting) continue;
    const cachedOdds = queryClient.getQueryData<SgpOdds>(queryKeyOf({ priceKey }));
    if (cachedOdds !== undefined) changes[priceKey] = toSgpPrice(cachedOdds, sgpPrices[priceKey]);
  }
  return Object.keys(changes).length ? { ...state, sgpPrices: { ...sgpPrices, ...changes } } : state;
}

/** Changes which selections are in the combination. */
function setEnabled(state: State, isEnabled: (selection: BetSlipSelection) => boolean): State {
  const changed = Object.values(state.selections)
    .filter((selection) => selection.isComboEnabled !== isEnabled(selection))
    .map((selection) => [selection.id, { ...selection, isComboEnabled: !selection.isComboEnabled }]);
  return { ...state, selections: { ...state.selections, ...Object.fromEntries(changed) } };
}

/** Keeps only the first of these selections in the combination. */
function handleSgpError(state: State, selectionIds: readonly string[]) {
  const firstId = state.selectionOrder.find((id) => selectionIds.includes(id));
  return setEnabled(state, ({ id, isComboEnabled }) => (selectionIds.includes(id) ? id === firstId : isComboEnabled));
}

/** Removes the whole event from the combination. */
const handleSgpToggleOff = (state: State, disabledEventId: string) =>
  setEnabled(state, ({ eventId, isComboEnabled }) => isComboEnabled && eventId !== disabledEventId);

/**
 * Fetches a group's odds. `isForced` ignores the query cache. Returns a function that updates the slip's latest state, because
 * that may have changed during the request. Never throws.
 */
export async function fetchSgpOdds(group: EventGroup, getState: () => State, isForced: boolean): Promise<Change> {
  const { eventId, priceKey, selections } = group;
  const disableSameGame: Change = (state) =>
    handleSgpError(
      { ...state, sgpEventDisabled: { ...state.sgpEventDisabled, [eventId]: true } },
      selections.map(({ id }) => id),
    );
  if (getState().sgpEventDisabled[eventId]) return disableSameGame;
  // The settings may still be loading, or the user is in a state without a sportsbook. The slip stays for later.
  if (isSgpOffered(useJurisdictionStore.getState()) === undefined) return (state) => state;

  /** Ignores the response if the group has left the combination in the meantime. */
  const ifStillCombined =
    (change: Change): Change =>
    (state) =>
      isInCombination(group, state) ? change(state) : state;
  try {
    const query = sgpOddsQuery(group, getState);
    const odds = await queryClient.fetchQuery({ ...query, staleTime: isForced ? 0 : query.staleTime });
    return ifStillCombined((state) => ({
      ...state,
      sgpPrices: { ...state.sgpPrices, [priceKey]: toSgpPrice(odds, state.sgpPrices[priceKey]) },
      sgpTemporaryIssue: { ...state.sgpTemporaryIssue, [eventId]: false },
    }));
  } catch (error) {
    if (error instanceof CancelledError) return (state) => state;
    if (error instanceof SgpBetError && sgpDisabledErrorCodeSchema(error.code)) return disableSameGame;
    return ifStillCombined((state) => {
      // Without a connection, known odds stay until the next refresh, as those of single options do.
      if (error instanceof NoResponseError && state.sgpPrices[priceKey]?.odds) return state;
      const sgpTemporaryIssue = { ...state.sgpTemporaryIssue, [eventId]: true };
      return handleSgpToggleOff({ ...state, sgpTemporaryIssue }, eventId);
    });
  }
}
