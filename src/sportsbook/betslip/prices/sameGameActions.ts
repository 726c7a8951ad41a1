import { getOffer } from "../offer";
import type { SlipAccess } from "../slipAccess";
import { markChanges } from "./acceptance";
import { updateSgpOdds as refreshEvent } from "./sameGameOdds";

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
  /** Lets the user accept new odds. Otherwise they just hold, and the other bets wait for them. */
  shouldHandleOddsChangeFlow?: boolean;
  isWebsocketUpdate?: boolean;
};

export function sameGameActions(slip: SlipAccess) {
  const { get, receive } = slip;
  let running = 0;
  /** One refresh cancels what others are reading. */
  let mayHaveCancelled = false;
  /** The last one that reads all groups. It spares the ones before it the rest of their way. */
  let newest: UpdateSgpOdds | undefined;
  let tellConflict: TellConflict | undefined;

  /** Set from the first price that other bets wait for until all prices are there. */
  let longestWait: ReturnType<typeof setTimeout> | undefined;
  const stopWaiting = () => void (get().isSgpFetching && receive({ isSgpFetching: false }));
  function letOthersWait() {
    if (longestWait) return;
    longestWait = setTimeout(stopWaiting, LONGEST_WAIT);
    receive({ isSgpFetching: true });
  }

  const findGroup = (eventId: string) => {
    const group = getOffer(get()).combo.groups.get(eventId);
    return group && group.selections.length > 1 ? group : undefined;
  };
  const getEventIds = () => [...getOffer(get()).combo.groups.keys()].filter(findGroup);

  async function refreshGroups(refresh: UpdateSgpOdds) {
    const { updateEventId, forceUpdate, shouldHandleOddsChangeFlow = false } = refresh;
    for (const eventId of updateEventId ? [updateEventId] : getEventIds()) {
      // The slip may have changed since the event before was asked for.
      const group = findGroup(eventId);
      if (!group) continue;
      const change = await refreshEvent({
        state: get(),
        eventId,
        selectionIds: group.selections.map(({ id }) => id),
        forceUpdate,
        isToAccept: () => shouldHandleOddsChangeFlow || (!!longestWait && !get().isSgpFetching),
        onFetchingStart() {
          if (!shouldHandleOddsChangeFlow || !group.odds) letOthersWait();
        },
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
    if (options.isWebsocketUpdate && get().isSgpFetching) return;
    if (!options.updateEventId) newest = options;
    tellConflict = options.onConflictingError ?? tellConflict;
    mayHaveCancelled ||= running > 0;
    running++;
    await refreshGroups(options);
    running--;
    if (running) return;
    tellConflict = undefined;
    const isPriceMissing = getEventIds().some((eventId) => {
      const group = findGroup(eventId);
      return !group?.odds && !group?.isConflicting;
    });
    const isToRepeat = mayHaveCancelled && isPriceMissing;
    mayHaveCancelled = false;
    if (isToRepeat) return updateSgpOdds();
    clearTimeout(longestWait);
    longestWait = undefined;
    stopWaiting();
  }

  return {
    updateSgpOdds,
    updateSgpOddsForAllEvents() {
      for (const updateEventId of getEventIds())
        void updateSgpOdds({ updateEventId, forceUpdate: true, shouldHandleOddsChangeFlow: true });
    },
  };
}
