import type { EventDetails } from "../../../sports/live/eventDetails";
import type { SbkOddsUpdate } from "../../markets/marketCache";
import { generateSgpOddsId, groupSelectionIdsByEvent } from "../calculations";
import type { ClosedSelection, SbkBetSlipState } from "../slip";

/** What the service says of an option, whether or not it is on the slip. `published` is false for a withdrawn market. */
export type OddsUpdate = Pick<SbkOddsUpdate, "id" | "odds" | "published"> & { status: string };

type State = SbkBetSlipState;

/**
 * Takes new odds and statuses in. Odds before the change stay in `oddsChanges` until they are accepted; a selection whose
 * market is withdrawn is told in `closedSelections` and stays on the slip until its notice takes it off.
 */
export function handleOddsUpdateMessages(
  { options, markets, events, bets, oddsChanges, closedSelections }: State,
  updates: readonly OddsUpdate[],
) {
  const onSlip = updates.filter(({ id }) => options[id]);
  const closed = onSlip.flatMap(({ id, published }): ClosedSelection[] => {
    const option = options[id];
    const market = option && markets[option.marketId];
    const event = market && events[market.eventId];
    return !published && event ? [{ option, market, event, bet: bets[id] }] : [];
  });
  const newest = new Map(onSlip.filter(({ published }) => published).map((update) => [update.id, update]));

  let didStatusChange = false;
  for (const { id, odds, status } of newest.values()) {
    const option = options[id];
    if (!option || (option.odds === odds && option.status === status)) continue;
    options = { ...options, [id]: { ...option, odds, status } };
    if (option.odds !== odds) oddsChanges = { ...oddsChanges, [id]: option.odds };
    if (option.status !== status) didStatusChange = true;
  }
  return {
    bets,
    options,
    oddsChanges,
    closedSelections: closed.length ? [...closedSelections, ...closed] : closedSelections,
    didStatusChange,
  };
}

/** Odds that aren't known, or are 0, have not risen. */
const hasRisen = (odds: number | false | undefined, previousOdds: number | undefined) =>
  !!odds && !!previousOdds && odds > previousOdds;

/** Accepts every change to higher odds. */
export function acceptHigherOdds(state: State): Pick<State, "oddsChanges" | "sgpOddsChanges"> {
  const oddsChanges = { ...state.oddsChanges };
  for (const id of state.selectionOrder) if (hasRisen(state.options[id]?.odds, oddsChanges[id])) delete oddsChanges[id];

  const sgpOddsChanges = { ...state.sgpOddsChanges };
  for (const [eventId, ids] of groupSelectionIdsByEvent(state)) {
    const key = generateSgpOddsId(ids, eventId);
    if (hasRisen(state.sgpOdds[key], sgpOddsChanges[key])) delete sgpOddsChanges[key];
  }
  return { oddsChanges, sgpOddsChanges };
}

/** How a match stands now. A record that is older than the held one is passed over, as are those of other events. */
export function takeEventDetails({ events }: State, details: EventDetails): Pick<State, "events"> {
  const event = details.id ? events[details.id] : undefined;
  const isOlder = (details.sequence_number ?? Infinity) < (event?.event_details?.sequence_number ?? 0);
  return { events: event && !isOlder ? { ...events, [event.id]: { ...event, event_details: details } } : events };
}
