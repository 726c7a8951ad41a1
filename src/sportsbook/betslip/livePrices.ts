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
import type { OddsUpdate } from "./prices/odds";
import type { SbkBetSlipState, SubmittedState } from "./slip";
import { SBK_BETSLIP_LOG_TAG } from "./vocabulary";

const { handleOddsUpdateMessages, handleMatchUpdateMessage } = useSbkBetSlipStore.getState().actions;

/** What the live stores know better than the slip. A selection that is told to have closed isn't told again. */
function findNews({ selectionOrder, selections, options, closedSelections }: SbkBetSlipState) {
  const offer = useMarketCacheStore.getState();
  const matches = useEventDetailsCache.getState();
  const closed = new Set(closedSelections.map(({ option }) => option.id));
  return selectionOrder.flatMap((id): OddsUpdate[] => {
    const { eventId = "", marketId = "" } = selections[id] ?? {};
    const held = options[id];
    if (!held || closed.has(id)) return [];
    const live = offer.options.get(id);
    const odds = live?.odds || held.odds;
    const status = live?.status ?? held.status;
    const isOver = newestStatus({ id: eventId }, matches) === "FINISHED";
    const published = !isOver && status !== "CLOSED" && offer.markets.get(marketId)?.published !== false;
    return published && odds === held.odds && status === held.status ? [] : [{ id, odds, status, published }];
  });
}

function tellSlip() {
  const state = useSbkBetSlipStore.getState();
  const { eventDetails } = useEventDetailsCache.getState();
  for (const { id, event_details } of Object.values(state.events)) {
    const newest = eventDetails[id];
    if (newest && newest !== event_details) handleMatchUpdateMessage(newest);
  }
  const news = findNews(state);
  if (news.length) handleOddsUpdateMessages(news);
}

// Whatever tells of a price or a score tells the slip, too: a page's read like a push.
useMarketCacheStore.subscribe(tellSlip);
useEventDetailsCache.subscribe(tellSlip);
useSbkBetSlipStore.subscribe((now, before) => {
  if (now.selectionOrder !== before.selectionOrder) tellSlip();
});
tellSlip();

/** Reads one event, and its lists until they have told of these options. Gives those that no list has. */
async function readOptions(eventId: string, optionIds: readonly string[]) {
  const missing = new Set(optionIds);
  let hasFailed = false;
  const fail = (error: unknown): undefined => {
    // The service may know nothing any more of a game that is long over.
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
 * Reads how the slip's games stand and what its selections pay now: nothing is pushed any more for what moved long ago. The
 * answers go where all prices and scores go, and come to the slip from there. Never fails. Gives the options that the
 * service doesn't list; they stay on the slip.
 */
export async function readSlipPrices() {
  const { eventOrder, selectionOrder, selections } = useSbkBetSlipStore.getState();
  const idsOf = (eventId: string) => selectionOrder.filter((id) => selections[id]?.eventId === eventId);
  return (await Promise.all(eventOrder.map((eventId) => readOptions(eventId, idsOf(eventId))))).flat();
}

// Phones may find the stored slip after the first read was due.
useSbkBetSlipStore.persist.onFinishHydration(() => void readSlipPrices());

/** The codes of refusals for what a bet is on. The others are about its stake, its kind, or who places it where. */
const OFFER_REFUSALS = [
  "custom_odds_are_different_from_db",
  "custom_market_is_not_open",
  "custom_unable_to_find_market",
  "outright_market_is_not_active",
  "huddle_service_odds_are_different_than_requested",
];

const sentIds = ({ singlesBets, comboBet }: SubmittedState) =>
  new Set([...singlesBets, ...(comboBet?.selections ?? [])].map(({ id }) => id));

/** After a refused placement: what it was refused for shows on the slip, or else is no longer offered and closes. */
export async function readRefusedPrices({ code = "" }: SubmitBetError) {
  if (!OFFER_REFUSALS.includes(code)) return;
  const { submittedState } = useSbkBetSlipStore.getState();
  const missing = await readSlipPrices();
  const { options, closedSelections } = useSbkBetSlipStore.getState();
  const sent = sentIds(submittedState);
  const hasMoved = (id: string) =>
    options[id]?.odds !== submittedState.options[id]?.odds ||
    options[id]?.status !== submittedState.options[id]?.status ||
    closedSelections.some(({ option }) => option.id === id);
  if ([...sent].some(hasMoved)) return;
  const gone = missing.flatMap((id) => (sent.has(id) ? (options[id] ?? []) : []));
  if (gone.length) handleOddsUpdateMessages(gone.map((option) => ({ ...option, published: false })));
}
