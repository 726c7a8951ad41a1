import { GenericError } from "../../foundation/rest/errors";
import { queryClient } from "../../foundation/rest/queryClient";
import { newestStatus } from "../../sports/live/selectors";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
import { eventQuery } from "../../sports/sportsbook/events";
import { eventCategoryQuery } from "../markets/eventMarkets";
import { useMarketCacheStore } from "../markets/marketCache";
import { useSbkBetSlipStore } from "./betSlipStore";
import type { SubmitBetError } from "./errors";
import type { OddsUpdate } from "./price";
import type { SbkBetSlipState, SubmittedState } from "./slip";

const { handleOddsUpdateMessages, handleMatchUpdateMessage, updateSgpOdds, updateStartTime } =
  useSbkBetSlipStore.getState().actions;

/** Returns an update for each selection that differs from the live stores, except for those that have already closed. */
function findUpdates({ selectionOrder, selections, options, closedSelections }: SbkBetSlipState) {
  const liveMarkets = useMarketCacheStore.getState();
  const liveEvents = useEventDetailsCache.getState();
  const closedIds = new Set(closedSelections.map(({ option }) => option.id));
  return selectionOrder.flatMap((id): OddsUpdate[] => {
    const { eventId = "", marketId = "" } = selections[id] ?? {};
    const option = options[id];
    if (!option || closedIds.has(id)) return [];
    const liveOption = liveMarkets.options.get(id);
    // Odds of 0 are unknown.
    const odds = liveOption?.odds || option.odds;
    const status = liveOption?.status ?? option.status;
    const isEventOver = newestStatus({ id: eventId }, liveEvents) === "FINISHED";
    const isWithdrawn = liveMarkets.markets.get(marketId)?.published === false;
    const published = !isEventOver && !isWithdrawn && status !== "CLOSED";
    const isUnchanged = published && odds === option.odds && status === option.status;
    return isUnchanged ? [] : [{ id, odds, status, published }];
  });
}

function syncSlip() {
  const state = useSbkBetSlipStore.getState();
  const { eventDetails } = useEventDetailsCache.getState();
  for (const { id, event_details } of Object.values(state.events)) {
    const newest = eventDetails[id];
    if (newest && newest !== event_details) handleMatchUpdateMessage(newest);
  }
  const updates = findUpdates(state);
  if (updates.length) handleOddsUpdateMessages(updates);
}

// Every price and score in the live stores also updates the slip, whether it was pushed or fetched by a page.
useMarketCacheStore.subscribe(syncSlip);
useEventDetailsCache.subscribe(syncSlip);
useSbkBetSlipStore.subscribe((now, before) => {
  if (now.selectionOrder !== before.selectionOrder) syncSlip();
});
syncSlip();

/**
 * Fetches an event and its markets until all these options are found. Returns the options that the service doesn't list, or none
 * if a request has failed.
 */
async function fetchOptions(eventId: string, optionIds: readonly string[]) {
  const missingIds = new Set(optionIds);
  let hasFailed = false;
  const noteFailure = (error: unknown): undefined => {
    // The service may have deleted a game that ended long ago.
    if (error instanceof GenericError && error.status === 404) return;
    hasFailed = true;
  };
  const event = await queryClient.fetchQuery({ ...eventQuery(eventId), staleTime: 0 }).catch(noteFailure);
  if (event) updateStartTime(event);
  for (const category of event?.market_categories ?? []) {
    if (!missingIds.size) break;
    const query = { ...eventCategoryQuery(eventId, category.id), staleTime: 0 };
    const marketGroups = (await queryClient.fetchQuery(query).catch(noteFailure)) ?? [];
    for (const { options } of marketGroups.flatMap(({ markets = [] }) => markets))
      for (const { id } of options) missingIds.delete(id);
  }
  if (hasFailed) return [];
  // The service prices several selections of one event together, so it doesn't list these odds with the markets.
  void updateSgpOdds({ updateEventId: eventId, forceUpdate: true });
  return [...missingIds];
}

/**
 * Fetches the scores, start times and prices of the slip's selections, since changes that happened without a connection aren't pushed
 * later. Scores and prices go into the live stores, which update the slip. Never throws. Returns the ids of options that the service
 * doesn't list. They stay on the slip.
 */
export async function refetchSlipPrices() {
  const { eventOrder, selectionOrder, selections } = useSbkBetSlipStore.getState();
  const missingIds = await Promise.all(
    eventOrder.map((eventId) => {
      const idsOfEvent = selectionOrder.filter((id) => selections[id]?.eventId === eventId);
      return fetchOptions(eventId, idsOfEvent);
    }),
  );
  return missingIds.flat();
}

// On phones the stored slip may be loaded only after the first fetch.
useSbkBetSlipStore.persist.onFinishHydration(() => void refetchSlipPrices());

/** The codes of rejections that are due to a selection, not to the stake, the user or the location. */
const SELECTION_ERRORS = [
  "custom_odds_are_different_from_db",
  "custom_market_is_not_open",
  "custom_unable_to_find_market",
  "outright_market_is_not_active",
  "huddle_service_odds_are_different_than_requested",
];

const getSubmittedSelectionIds = ({ singlesBets, comboBet }: SubmittedState) =>
  new Set([...singlesBets, ...(comboBet?.selections ?? [])].map(({ id }) => id));

/**
 * Refetches the slip's prices if they or the selections may be the reason for a rejection. If no submitted selection has changed,
 * the reason must be one that the service doesn't list any more, so such selections are marked as closed.
 */
export async function refetchPricesAfterRejection({ code = "" }: SubmitBetError) {
  if (!SELECTION_ERRORS.includes(code)) return;
  const { submittedState } = useSbkBetSlipStore.getState();
  const missingIds = await refetchSlipPrices();
  const { options, closedSelections } = useSbkBetSlipStore.getState();
  const submittedIds = getSubmittedSelectionIds(submittedState);
  const hasChanged = (id: string) =>
    options[id]?.odds !== submittedState.options[id]?.odds ||
    options[id]?.status !== submittedState.options[id]?.status ||
    closedSelections.some(({ option }) => option.id === id);
  const isRejectionExplained = [...submittedIds].some(hasChanged);
  if (isRejectionExplained) return;
  const missingOptions = missingIds.filter((id) => submittedIds.has(id)).flatMap((id) => options[id] ?? []);
  if (missingOptions.length)
    handleOddsUpdateMessages(missingOptions.map((option) => ({ ...option, published: false })));
}
