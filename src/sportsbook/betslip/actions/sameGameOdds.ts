import { getActiveEventIds, groupSelectionIdsByEvent, isComboGroup, isConflictingGroup } from "../calculations";
import { updateSgpOdds as refreshEvent } from "../changes/sameGameOdds";
import { getOddsChangeIndicatorTimeout } from "./oddsChangeTimer";
import type { SlipAccess } from "./slipAccess";

export type UpdateSgpOdds = {
  /** Leaves the other events as they are. */
  updateEventId?: string;
  /** Asks the service also where its last answer is fresh. */
  forceUpdate?: boolean;
  /** Told the selections that can't be combined. */
  onConflictingError?: (selectionIds: readonly string[]) => void;
  /** Lets the user accept new odds. Otherwise they just hold, and nothing can be placed before they are there. */
  shouldHandleOddsChangeFlow?: boolean;
  isWebsocketUpdate?: boolean;
};

export function sameGameActions({ get, set }: SlipAccess) {
  /** The refreshes that keep the slip from being placed. One that ends must not release what another still holds. */
  const blocking = new Set<object>();
  function tellBlocking() {
    const isSgpFetching = blocking.size > 0;
    if (get().isSgpFetching !== isSgpFetching) set({ isSgpFetching });
  }

  async function updateSgpOdds(options: UpdateSgpOdds = {}) {
    const { updateEventId, forceUpdate, onConflictingError, shouldHandleOddsChangeFlow, isWebsocketUpdate } = options;
    if (isWebsocketUpdate && get().isSgpFetching) return;
    for (const eventId of getActiveEventIds(get())) {
      // The slip may have changed since the event before was asked for.
      const selectionIds = groupSelectionIdsByEvent(get()).get(eventId) ?? [];
      if (selectionIds.length < 2 || (updateEventId && updateEventId !== eventId)) continue;
      const change = await refreshEvent({
        state: get(),
        eventId,
        selectionIds,
        forceUpdate,
        shouldHandleOddsChangeFlow,
        onFetchingStart() {
          if (!shouldHandleOddsChangeFlow) blocking.add(options);
          tellBlocking();
        },
      });
      set(change);
      const { sgpEventDisabled, oddsChanges, sgpOddsChanges } = get();
      const isConflicting =
        isComboGroup(selectionIds, eventId, get()) && isConflictingGroup(selectionIds, eventId, get());
      if (isConflicting && !sgpEventDisabled[eventId] && !forceUpdate) onConflictingError?.(selectionIds);
      if (shouldHandleOddsChangeFlow)
        set({ oddsChangeTimeout: getOddsChangeIndicatorTimeout({ get, set }, oddsChanges, sgpOddsChanges) });
    }
    blocking.delete(options);
    tellBlocking();
  }

  return {
    /** Reads again what several selections of one event pay together, event after event. */
    updateSgpOdds,
    updateSgpOddsForAllEvents() {
      for (const updateEventId of getActiveEventIds(get()))
        void updateSgpOdds({ updateEventId, forceUpdate: true, shouldHandleOddsChangeFlow: true });
    },
  };
}
