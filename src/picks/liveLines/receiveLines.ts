import { logger } from "../../foundation/logging/logger";
import { getCachedUserSettings } from "../../session/account/userSettings";
import { type EventV2, eventUtils, type Projection } from "../events/events";
import { allPlayerPropsSelector, usePlayerPropsStore } from "../lines/playerProps";
import {
  type PlayerMarket,
  updatePlayerPropsStoreWithEvents,
  updatePlayerPropsStoreWithNewMarkets,
} from "../lines/writeLines";
import { useBetslipStore } from "../slip/pickSlipStore";
import type { BetSlipPick } from "../slip/picks";
import { getProjectionUpdateStatusFromProjections } from "../slip/projectionChanges";
import { isSubmitting, syncPicks } from "../slip/syncPicks";

/** For each pick, the value that the user was last asked about. Pushes repeat the same value every second. */
const offered = new WeakMap<BetSlipPick, number>();

type Lines = Projection[] | null | undefined;

/** Updates the slip's picks with their new lines, or asks the user about them. */
function updateSlip(linesOf: (pick: BetSlipPick) => Lines, isRepeated: boolean) {
  const acceptsAll = getCachedUserSettings().accept_all_odds_changes;
  // The slip doesn't change while its entry is being placed. If a changed line causes a rejection, the user sees which.
  if (acceptsAll && isSubmitting()) return;
  const { betslip, actions } = useBetslipStore.getState();
  const state = usePlayerPropsStore.getState();
  const changes = betslip.flatMap((pick) => {
    const received = linesOf(pick);
    if (!received) return [];
    const { eventId, player } = pick;
    const projections = allPlayerPropsSelector(player.id, { eventId, projections: received })(state);
    const projectionStatus = getProjectionUpdateStatusFromProjections(pick, projections);
    if (projectionStatus.status !== "value-changed") return [];
    if (isRepeated && offered.get(pick) === projectionStatus.newValue) return [];
    offered.set(pick, projectionStatus.newValue);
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

/** Lines come with fetched events, or are pushed for events in progress. */
type LineUpdate =
  { events: readonly EventV2[] } | { playerMarkets: readonly PlayerMarket[]; eventIds: readonly string[] };

/** Responses that have been processed. Several components may pass on the same one. */
const processed = new WeakSet<object>();

/** The only entry point for lines. Stores the newest, and updates the slip or asks the user about the changes. */
export function receiveLines(update: LineUpdate) {
  const response = "events" in update ? update.events : update.playerMarkets;
  if (processed.has(response)) return;
  processed.add(response);
  if ("events" in update) {
    updatePlayerPropsStoreWithEvents(update.events);
    const playerOf = ({ eventId, player }: BetSlipPick) =>
      eventUtils.getAllPlayers(update.events.find(({ id }) => id === eventId)).find(({ id }) => id === player.id);
    updateSlip((pick) => playerOf(pick)?.projections, false);
  } else {
    updatePlayerPropsStoreWithNewMarkets(update.playerMarkets, update.eventIds);
    const marketsOf = ({ player }: BetSlipPick) => update.playerMarkets.find(({ playerId }) => playerId === player.id);
    updateSlip((pick) => (update.eventIds.includes(pick.eventId) ? marketsOf(pick)?.markets : undefined), true);
  }
}
