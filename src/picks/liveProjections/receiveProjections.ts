import { logger } from "../../foundation/logging/logger";
import { getCachedUserSettings } from "../../session/account/userSettings";
import { type EventV2, eventUtils, type Projection } from "../events/events";
import { allPlayerPropsSelector, usePlayerPropsStore } from "../projections/playerProps";
import {
  type PlayerMarket,
  updatePlayerPropsStoreWithEvents,
  updatePlayerPropsStoreWithNewMarkets,
} from "../projections/storeProjections";
import { useBetslipStore } from "../slip/pickSlipStore";
import type { BetSlipPick } from "../slip/picks";
import { getProjectionUpdateStatusFromProjections } from "../slip/projectionChanges";
import { isSubmitting, syncPicks } from "../slip/syncPicks";

/** The new value that the user was last asked about, for each pick. Pushes repeat the same value. */
const announcedValues = new WeakMap<BetSlipPick, number>();

/** Returns the received projections of a pick's player. Undefined if there are none for the pick's event. */
type FindProjections = (pick: BetSlipPick) => Projection[] | null | undefined;

/** Updates the slip's picks with their new projections, or asks the user about them. */
function updateSlip(findProjections: FindProjections, { skipAnnounced }: { skipAnnounced: boolean }) {
  const acceptsAll = getCachedUserSettings().accept_all_odds_changes;
  // The slip doesn't change while its entry is being placed. If a changed value causes a rejection, the user sees which. `syncPicks`
  // itself waits before it asks users who don't accept all changes.
  if (acceptsAll && isSubmitting()) return;
  const { betslip, actions } = useBetslipStore.getState();
  const state = usePlayerPropsStore.getState();
  const changes = betslip.flatMap((pick) => {
    const received = findProjections(pick);
    if (!received) return [];
    const { eventId, player } = pick;
    // The stored projections are newer if another response has overtaken this one.
    const projections = allPlayerPropsSelector(player.id, { eventId, projections: received })(state);
    const projectionStatus = getProjectionUpdateStatusFromProjections(pick, projections);
    if (projectionStatus.status !== "value-changed") return [];
    if (skipAnnounced && announcedValues.get(pick) === projectionStatus.newValue) return [];
    announcedValues.set(pick, projectionStatus.newValue);
    return { pick: { ...pick, player: { ...player, projections } }, projectionStatus };
  });
  if (!changes.length) return;
  logger.debug(
    "[LIVE]",
    "Betslip changed picks:",
    changes.map(({ pick }) => pick.player.id),
  );
  if (acceptsAll) actions.updateProjections(changes);
  else void syncPicks({ expectError: false });
}

type FetchedEvents = { events: readonly EventV2[] };
/** Pushed for the events in progress with these ids. */
type PushedMarkets = { playerMarkets: readonly PlayerMarket[]; eventIds: readonly string[] };

function receiveFetchedEvents({ events }: FetchedEvents) {
  updatePlayerPropsStoreWithEvents(events);
  const findProjections: FindProjections = ({ eventId, player }) => {
    const event = events.find(({ id }) => id === eventId);
    return eventUtils.getAllPlayers(event).find(({ id }) => id === player.id)?.projections;
  };
  updateSlip(findProjections, { skipAnnounced: false });
}

function receivePushedMarkets({ playerMarkets, eventIds }: PushedMarkets) {
  updatePlayerPropsStoreWithNewMarkets(playerMarkets, eventIds);
  const findProjections: FindProjections = ({ eventId, player }) =>
    eventIds.includes(eventId) ? playerMarkets.find(({ playerId }) => playerId === player.id)?.markets : undefined;
  updateSlip(findProjections, { skipAnnounced: true });
}

/** Responses that have been processed. Several components may pass on the same one. */
const processedResponses = new WeakSet<object>();

/** Stores the newest projections, and updates the slip or asks the user about the changes. */
export function receiveProjections(update: FetchedEvents | PushedMarkets) {
  const response = "events" in update ? update.events : update.playerMarkets;
  if (processedResponses.has(response)) return;
  processedResponses.add(response);
  if ("events" in update) receiveFetchedEvents(update);
  else receivePushedMarkets(update);
}
