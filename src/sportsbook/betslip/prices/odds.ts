import type { EventDetails } from "../../../sports/live/eventDetails";
import type { SbkOddsUpdate } from "../../markets/marketCache";
import { movePrice } from "../price";
import type { ClosedSelection, SbkBetSlipState } from "../slip";

/** What the service says of an option, whether or not it is on the slip. `published` is false for a withdrawn market. */
export type OddsUpdate = Pick<SbkOddsUpdate, "id" | "odds" | "published"> & { status: string };

type State = SbkBetSlipState;

/**
 * Takes new odds and statuses in. A selection whose market is withdrawn is told in `closedSelections` and stays on the slip
 * until its notice takes it off.
 */
export function takeOdds(
  { options, markets, events, bets, closedSelections }: State,
  updates: readonly OddsUpdate[],
): Partial<State> {
  const onSlip = updates.filter(({ id }) => options[id]);
  const closed = onSlip.flatMap(({ id, published }): ClosedSelection[] => {
    const option = options[id];
    const market = option && markets[option.marketId];
    const event = market && events[market.eventId];
    return !published && event ? [{ option, market, event, bet: bets[id] }] : [];
  });
  const newest = new Map(onSlip.filter(({ published }) => published).map((update) => [update.id, update]));

  for (const { id, odds, status } of newest.values()) {
    const option = options[id];
    if (!option || (option.odds === odds && option.status === status)) continue;
    options = { ...options, [id]: { ...movePrice(option, odds), status } };
  }
  return { options, closedSelections: closed.length ? [...closedSelections, ...closed] : closedSelections };
}

/** How a match stands now. A record that is older than the held one is passed over, as are those of other events. */
export function takeEventDetails({ events }: State, details: EventDetails): Pick<State, "events"> {
  const event = details.id ? events[details.id] : undefined;
  const isOlder = (details.sequence_number ?? Infinity) < (event?.event_details?.sequence_number ?? 0);
  return { events: event && !isOlder ? { ...events, [event.id]: { ...event, event_details: details } } : events };
}
