import { getOffer } from "../offer";
import type { SlipAccess } from "../slipAccess";
import { markChanges } from "./acceptance";
import { leaveGroups, updateSgpOdds as refreshEvent } from "./sameGameOdds";

/** So many milliseconds the other bets wait for a price: whoever presses wants all of them placed. */
const LONGEST_WAIT = 2000;

type TellConflict = (selectionIds: readonly string[]) => void;

export type UpdateSgpOdds = {
  /** Leaves the other events as they are. */
  updateEventId?: string;
  /** Asks the service also where its last answer is fresh. */
  forceUpdate?: boolean;
  /** Told the selections that can't be combined. */
  onConflictingError?: TellConflict;
  /** Comes after the prices that other bets wait for. */
  isWebsocketUpdate?: boolean;
};

export function sameGameActions(slip: SlipAccess) {
  const { get, set, receive } = slip;
  let running = 0;
  /** One refresh cancels what others are reading. */
  let mayHaveCancelled = false;
  /** Events whose prices have moved while others were waited for. */
  const postponed = new Set<string>();
  /** The last one that reads all groups. It spares the ones before it the rest of their way. */
  let newest: UpdateSgpOdds | undefined;
  let tellConflict: TellConflict | undefined;

  const findGroup = (eventId: string) => {
    const group = getOffer(get()).combo.groups.get(eventId);
    return group && group.selections.length > 1 ? group : undefined;
  };
  const getEventIds = () => [...getOffer(get()).combo.groups.keys()].filter(findGroup);

  /** Set from the first price that other bets wait for until all prices are there. */
  let longestWait: ReturnType<typeof setTimeout> | undefined;
  const stopWaiting = () => void (get().isSgpFetching && receive({ isSgpFetching: false }));
  function letOthersWait() {
    const groups = getEventIds().map(findGroup);
    if (longestWait || groups.every((group) => group?.odds || group?.isConflicting)) return;
    longestWait = setTimeout(stopWaiting, LONGEST_WAIT);
    receive({ isSgpFetching: true });
  }

  async function refreshGroups(refresh: UpdateSgpOdds) {
    const { updateEventId, forceUpdate } = refresh;
    for (const eventId of updateEventId ? [updateEventId] : getEventIds()) {
      // The slip may have changed since the event before was asked for.
      const group = findGroup(eventId);
      if (!group) continue;
      const change = await refreshEvent({
        state: get(),
        eventId,
        selectionIds: group.selections.map(({ id }) => id),
        forceUpdate,
      });
      receive(change);
      markChanges(slip);
      if (!updateEventId && newest !== refresh) return;
      const { isConflicting, selections = [] } = findGroup(eventId) ?? {};
      if (isConflicting && !forceUpdate) tellConflict?.(selections.map(({ id }) => id));
    }
  }

  /** Reads again what several selections of one event pay together, event after event. */
  async function updateSgpOdds(options: UpdateSgpOdds = {}): Promise<void> {
    const { updateEventId, isWebsocketUpdate } = options;
    if (updateEventId && isWebsocketUpdate && get().isSgpFetching) return void postponed.add(updateEventId);
    const rest = leaveGroups(get());
    if (rest !== get()) set(rest);
    letOthersWait();
    if (!updateEventId) newest = options;
    tellConflict = options.onConflictingError ?? tellConflict;
    mayHaveCancelled ||= running > 0;
    running++;
    await refreshGroups(options);
    running--;
    if (running) return;
    tellConflict = undefined;
    const isToRepeat = mayHaveCancelled && getEventIds().some((eventId) => !findGroup(eventId)?.isConflicting);
    mayHaveCancelled = false;
    if (isToRepeat) return updateSgpOdds();
    clearTimeout(longestWait);
    longestWait = undefined;
    stopWaiting();
    for (const eventId of postponed) void updateSgpOdds({ updateEventId: eventId, forceUpdate: true });
    postponed.clear();
  }

  return {
    updateSgpOdds,
    updateSgpOddsForAllEvents() {
      for (const updateEventId of getEventIds()) void updateSgpOdds({ updateEventId, forceUpdate: true });
    },
  };
}
