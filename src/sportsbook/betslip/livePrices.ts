import { logger } from "../../foundation/logging/logger";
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
import { SBK_BETSLIP_LOG_TAG } from "./vocabulary";

const { handleOddsUpdateMessages, handleMatchUpdateMessage } = useSbkBetSlipStore.getState().actions;

/** Returns updates for selections that differ from the live stores. Selections that have already closed are left out. */
function findUpdates({ selectionOrder, selections, options, closedSelections }: SbkBetSlipState) {
  const cache = useMarketCacheStore.getState();
  const liveMatches = useEventDetailsCache.getState();
  const closed = new Set(closedSelections.map(({ option }) => option.id));
  return selectionOrder.flatMap((id): OddsUpdate[] => {
    const { eventId = "", marketId = "" } = selections[id] ?? {};
    const option = options[id];
    if (!option || closed.has(id)) return [];
    const live = cache.options.get(id);
    const odds = live?.odds || option.odds;
    const status = live?.status ?? option.status;
    const isOver = newestStatus({ id: eventId }, liveMatches) === "FINISHED";
    const published = !isOver && status !== "CLOSED" && cache.markets.get(marketId)?.published !== false;
    return published && odds === option.odds && status === option.status ? [] : [{ id, odds, status, published }];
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

/** Fetches an event and its markets until all these options are found. Returns the options that the service doesn't list. */
async function fetchOptions(eventId: string, optionIds: readonly string[]) {
  const missing = new Set(optionIds);
  let hasFailed = false;
  const fail = (error: unknown): undefined => {
    // The service may have deleted a game that ended long ago.
    if (error instanceof GenericError && error.status === 404) return;
    hasFailed = true;
    logger.warn(SBK_BETSLIP_LOG_TAG, `Failed to read the prices of event ${eventId}`, error);
  };
  const event = await queryClient.fetchQuery({ ...eventQuery(eventId), staleTime: 0 }).catch(fail);
  for (const category of event?.market_categories ?? []) {
    if (!missing.size) break;
    const list = { ...eventCategoryQuery(eventId, category.id), staleTime: 0 };
    const groups = (await queryClient.fetchQuery(list).catch(fail)) ?? [];
    for (const { options } of groups.flatMap(({ markets = [] }) => markets))
      for (const { id } of options) missing.delete(id);
  }
  return hasFailed ? [] : [...missing];
}

/**
 * Fetches the scores and prices of the slip's selections, since changes that happened without a connection aren't pushed later.
 * The responses go into the live stores, which update the slip. Never throws. Returns the ids of options that the service
 * doesn't list. They stay on the slip.
 */
export async function refetchSlipPrices() {
  const { eventOrder, selectionOrder, selections } = useSbkBetSlipStore.getState();
  const idsOf = (eventId: string) => selectionOrder.filter((id) => selections[id]?.eventId === eventId);
  return (await Promise.all(eventOrder.map((eventId) => fetchOptions(eventId, idsOf(eventId))))).flat();
}

// On phones the stored slip may be loaded only after the first fetch.
useSbkBetSlipStore.persist.onFinishHydration(() => void refetchSlipPrices());

/** Error codes about a bet's selections. The others are about its stake, its type, the user or the location. */
const SELECTION_ERRORS = [
  "custom_odds_are_different_from_db",
  "custom_market_is_not_open",
  "custom_unable_to_find_market",
  "outright_market_is_not_active",
  "huddle_service_odds_are_different_than_requested",
];

const getSubmittedIds = ({ singlesBets, comboBet }: SubmittedState) =>
  new Set([...singlesBets, ...(comboBet?.selections ?? [])].map(({ id }) => id));

/** Updates the slip after a rejected placement. If no price has changed, the selections that aren't listed any more are closed. */
export async function refetchPricesAfterRejection({ code = "" }: SubmitBetError) {
  if (!SELECTION_ERRORS.includes(code)) return;
  const { submittedState } = useSbkBetSlipStore.getState();
  const missing = await refetchSlipPrices();
  const { options, closedSelections } = useSbkBetSlipStore.getState();
  const submittedIds = getSubmittedIds(submittedState);
  const hasMoved = (id: string) =>
    options[id]?.odds !== submittedState.options[id]?.odds ||
    options[id]?.status !== submittedState.options[id]?.status ||
    closedSelections.some(({ option }) => option.id === id);
  if ([...submittedIds].some(hasMoved)) return;
  const unlisted = missing.flatMap((id) => (submittedIds.has(id) ? (options[id] ?? []) : []));
  if (unlisted.length) handleOddsUpdateMessages(unlisted.map((option) => ({ ...option, published: false })));
}
