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
  /** Those that other bets wait for. One that ends must not release what another still holds. */
  const awaited = new Set<UpdateSgpOdds>();
  let running = 0;
  /** The last one that reads all groups. It spares the ones before it the rest of their way. */
  let newest: UpdateSgpOdds | undefined;
  let tellConflict: TellConflict | undefined;

  function tellAwaited() {
    const isSgpFetching = awaited.size > 0;
    if (get().isSgpFetching !== isSgpFetching) receive({ isSgpFetching });
  }
  function release(refresh: UpdateSgpOdds) {
    awaited.delete(refresh);
    tellAwaited();
  }

  const findGroup = (eventId: string) => {
    const group = getOffer(get()).combo.groups.get(eventId);
    return group && group.selections.length > 1 ? group : undefined;
  };
  const getEventIds = () => [...getOffer(get()).combo.groups.keys()].filter(findGroup);

  async function refreshGroups(refresh: UpdateSgpOdds) {
    const { updateEventId, forceUpdate, shouldHandleOddsChangeFlow = false } = refresh;
    let hasWaited = false;
    for (const eventId of updateEventId ? [updateEventId] : getEventIds()) {
      // The slip may have changed since the event before was asked for.
      const group = findGroup(eventId);
      if (!group) continue;
      const change = await refreshEvent({
        state: get(),
        eventId,
        selectionIds: group.selections.map(({ id }) => id),
        forceUpdate,
        isToAccept: () => shouldHandleOddsChangeFlow || (hasWaited && !awaited.has(refresh)),
        onFetchingStart() {
          if (hasWaited || (shouldHandleOddsChangeFlow && group.odds)) return;
          hasWaited = true;
          awaited.add(refresh);
          tellAwaited();
          setTimeout(() => release(refresh), LONGEST_WAIT);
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
    running++;
    await refreshGroups(options);
    running--;
    release(options);
    if (running) return;
    tellConflict = undefined;
    const isPriceMissing = getEventIds().some((eventId) => {
      const group = findGroup(eventId);
      return !group?.odds && !group?.isConflicting;
    });
    // One refresh cancels what others are reading.
    if (isPriceMissing) await updateSgpOdds();
  }

  return {
    updateSgpOdds,
    updateSgpOddsForAllEvents() {
      for (const updateEventId of getEventIds())
        void updateSgpOdds({ updateEventId, forceUpdate: true, shouldHandleOddsChangeFlow: true });
    },
  };
}
