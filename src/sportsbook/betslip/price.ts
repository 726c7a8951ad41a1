import { CHANGE_READING_TIME } from "../../device/presses/changeTracker";
import { AcceptMultiplierChanges, defaultUserSettings } from "../../session/account/userSettings";
import type { EventDetails } from "../../sports/live/eventDetails";
import type { SbkOddsUpdate } from "../markets/marketCache";
import type { BetSlipEvent, ClosedSelection, Price, SbkBetSlipState } from "./slip";

type State = Readonly<SbkBetSlipState>;

export const agreedOddsOf = ({ odds, agreedOdds = odds }: Price) => agreedOdds;

/**
 * Returns the last odds that the user has had time to read: the current ones or, just after a change, those before. `changedAt` may
 * lie in the future if an earlier run of the app stored it.
 */
export function getReadableOdds({ odds, lastReadOdds: previousOdds, changedAt = Number.NEGATIVE_INFINITY }: Price) {
  const age = performance.now() - changedAt;
  const isUnread = age >= 0 && age < CHANGE_READING_TIME;
  // Odds of 0 are unknown.
  return (isUnread ? previousOdds : odds) || undefined;
}

/** Returns the price with new odds, or with 0 if they are unknown. Odds that the user couldn't read never count as agreed to. */
export function withNewOdds<Priced extends Price>(price: Priced, odds: number): Priced {
  if (odds === price.odds) return price;
  const previousOdds = getReadableOdds(price);
  return {
    ...price,
    odds,
    lastReadOdds: previousOdds,
    agreedOdds: price.agreedOdds ?? previousOdds,
    changedAt: performance.now(),
  };
}

/** Whether the odds differ from those that the user last agreed to. */
export const isChanged = (price: Price) => price.odds > 0 && price.odds !== agreedOddsOf(price);

/** Whether the user's settings accept a change from the agreed odds to the current ones without a review. */
export function doSettingsAccept(price: Price, { userSettings }: State) {
  const { accept_multiplier_changes: accepted } = userSettings ?? defaultUserSettings;
  if (accepted === AcceptMultiplierChanges.ALL) return true;
  return accepted === AcceptMultiplierChanges.HIGHER && price.odds > agreedOddsOf(price);
}

/** Whether a bet can be placed at the current odds without a review. */
export const isAccepted = (price: Price, state: State) => !isChanged(price) || doSettingsAccept(price, state);

/** Returns the previous odds of all changed prices. */
const getPreviousOdds = (prices: Readonly<Record<string, Price>>) =>
  Object.fromEntries(
    Object.entries(prices)
      .filter(([, price]) => isChanged(price))
      .map(([key, price]) => [key, price.lastReadOdds ?? agreedOddsOf(price)]),
  );

/**
 * Returns the slip's prices by kind. `oddsChanges` and `sgpOddsChanges` contain the previous odds until the new ones are
 * accepted.
 */
export const readPrices = ({ options, sgpPrices }: State) => ({
  /** The known odds by `generateSgpOddsId`. `false` if the selections exclude each other. */
  sgpOdds: Object.fromEntries(
    Object.entries(sgpPrices)
      .filter(([, { odds, isConflicting }]) => odds || isConflicting)
      .map(([key, { odds, isConflicting }]): [string, number | false] => [key, isConflicting ? false : odds]),
  ),
  oddsChanges: getPreviousOdds(options),
  sgpOddsChanges: getPreviousOdds(sgpPrices),
});

/** An option's new odds and status. `published` is false if its market was withdrawn. */
export type OddsUpdate = Pick<SbkOddsUpdate, "id" | "odds" | "published"> & { status: string };

/**
 * Applies new odds and statuses, and ignores options that aren't on the slip. A selection with a withdrawn market is added to
 * `closedSelections`. It stays on the slip until the toast about it removes it.
 */
export function applyOddsUpdates(
  { options, markets, events, bets, closedSelections }: State,
  updates: readonly OddsUpdate[],
): Partial<State> {
  const slipUpdates = updates.filter(({ id }) => options[id]);
  const newlyClosed = slipUpdates.flatMap(({ id, published }): ClosedSelection[] => {
    const option = options[id];
    const market = option && markets[option.marketId];
    const event = market && events[market.eventId];
    return !published && event ? [{ option, market, event, bet: bets[id] }] : [];
  });
  // If an option has several new odds, only the last ones count.
  const lastUpdates = new Map(slipUpdates.filter(({ published }) => published).map((update) => [update.id, update]));

  for (const { id, odds, status } of lastUpdates.values()) {
    const option = options[id];
    if (!option || (option.odds === odds && option.status === status)) continue;
    options = { ...options, [id]: { ...withNewOdds(option, odds), status } };
  }
  return { options, closedSelections: newlyClosed.length ? [...closedSelections, ...newlyClosed] : closedSelections };
}

/** Applies an event's new score. Ignores an older one, and events that aren't on the slip. */
export function applyEventDetails({ events }: State, details: EventDetails): Pick<State, "events"> {
  const event = details.id ? events[details.id] : undefined;
  const isOlder = (details.sequence_number ?? Infinity) < (event?.event_details?.sequence_number ?? 0);
  return { events: event && !isOlder ? { ...events, [event.id]: { ...event, event_details: details } } : events };
}

/** Applies an event's new start time, because games are postponed. Ignores events that aren't on the slip. */
export function applyStartTime(
  { events }: State,
  { id, start_time }: Pick<BetSlipEvent, "id" | "start_time">,
): Pick<State, "events"> {
  const event = events[id];
  return { events: event && event.start_time !== start_time ? { ...events, [id]: { ...event, start_time } } : events };
}
