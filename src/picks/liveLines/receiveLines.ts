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

/** The value that the user was last asked about, for each pick, because pushes repeat it every second. */
const offered = new WeakMap<BetSlipPick, number>();

type Lines = Projection[] | null | undefined;

/** Updates the slip's picks with their new lines, or has the user asked about them. */
function updateSlip(linesOf: (pick: BetSlipPick) => Lines, isRepeated: boolean) {
  const acceptsAll = getCachedUserSettings().accept_all_odds_changes;
  // If the entry is rejected because of such a line, the user will see which one it was.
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
type News = { events: readonly EventV2[] } | { playerMarkets: readonly PlayerMarket[]; eventIds: readonly string[] };

/** Several components may pass on the same answer. It is processed once. */
const processed = new WeakSet<object>();

/** The only entry point for lines. Stores the newest, and updates the slip or has the user asked about the changes. */
export function receiveLines(news: News) {
  const answer = "events" in news ? news.events : news.playerMarkets;
  if (processed.has(answer)) return;
  processed.add(answer);
  if ("events" in news) {
    updatePlayerPropsStoreWithEvents(news.events);
    const playerOf = ({ eventId, player }: BetSlipPick) =>
      eventUtils.getAllPlayers(news.events.find(({ id }) => id === eventId)).find(({ id }) => id === player.id);
    updateSlip((pick) => playerOf(pick)?.projections, false);
  } else {
    updatePlayerPropsStoreWithNewMarkets(news.playerMarkets, news.eventIds);
    const marketsOf = ({ player }: BetSlipPick) => news.playerMarkets.find(({ playerId }) => playerId === player.id);
    updateSlip((pick) => (news.eventIds.includes(pick.eventId) ? marketsOf(pick)?.markets : undefined), true);
  }
}
