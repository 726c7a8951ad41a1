import { logger } from "../../foundation/logging/logger";
import { getKnownUserSettings } from "../../session/account/userSettings";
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

/** The line that the user was last asked about, for each pick: pushes repeat it every second. */
const offered = new WeakMap<BetSlipPick, number>();

type Lines = Projection[] | null | undefined;

/** Gives the slip's picks their new lines, or has the user asked about them. `linesOf` tells what has come for a pick. */
function followLines(linesOf: (pick: BetSlipPick) => Lines, isRepeated: boolean) {
  const acceptsAll = getKnownUserSettings().accept_all_odds_changes;
  // If the entry is refused for such a line, the user is told which one it was.
  if (acceptsAll && isSubmitting()) return;
  const { betslip, actions } = useBetslipStore.getState();
  const state = usePlayerPropsStore.getState();
  const changes = betslip.flatMap((pick) => {
    const come = linesOf(pick);
    if (!come) return [];
    const { eventId, player } = pick;
    const projections = allPlayerPropsSelector(player.id, { eventId, projections: come })(state);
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

/** Lines come with events that were read, or are pushed for events in progress. */
type News = { events: readonly EventV2[] } | { playerMarkets: readonly PlayerMarket[]; eventIds: readonly string[] };

/** Whoever shows an answer hands it on, also one out of the cache. It counts once. */
const received = new WeakSet<object>();

/** The one way in for lines: the newest are written, and the slip follows them or the user is asked. */
export function receiveLines(news: News) {
  const answer = "events" in news ? news.events : news.playerMarkets;
  if (received.has(answer)) return;
  received.add(answer);
  if ("events" in news) {
    updatePlayerPropsStoreWithEvents(news.events);
    const playerOf = ({ eventId, player }: BetSlipPick) =>
      eventUtils.getAllPlayers(news.events.find(({ id }) => id === eventId)).find(({ id }) => id === player.id);
    followLines((pick) => playerOf(pick)?.projections, false);
  } else {
    updatePlayerPropsStoreWithNewMarkets(news.playerMarkets, news.eventIds);
    const marketsOf = ({ player }: BetSlipPick) => news.playerMarkets.find(({ playerId }) => playerId === player.id);
    followLines((pick) => (news.eventIds.includes(pick.eventId) ? marketsOf(pick)?.markets : undefined), true);
  }
}
