import { create } from "zustand";
import { appState } from "../../device/appState/appState";
import { createBatcher } from "../../foundation/effects/throttling";
import { useLiveState } from "../../foundation/stores/useLiveState";
import type { EventDetails } from "./eventDetails";

const BATCH_INTERVAL = 500;

export type EventDetailsState = {
  /** The newest details of every event that the app has seen, by event id. */
  eventDetails: Record<string, EventDetails>;
};

type EventDetailsCache = EventDetailsState & {
  actions: {
    /** Handles a message of the live feed. Ignores messages without scores. */
    handleMatchUpdate: (details: EventDetails) => void;
    /** Adds the details from a response. */
    populate: (details: EventDetails[]) => void;
  };
};

const isFinished = ({ status }: EventDetails) => status?.toUpperCase() === "FINISHED";

/**
 * A newer record has a higher sequence number. Without a number, a stored record counts as 0 and an incoming one as 1, so that it only
 * replaces another one without. The end of a game counts even so: placed bets have no numbers, but may be the first to say it after a
 * time without a connection.
 */
const shouldUpdateEventDetails = (incoming: EventDetails, stored: EventDetails | undefined) =>
  !stored ||
  (incoming.sequence_number ?? 1) > (stored.sequence_number ?? 0) ||
  (incoming.sequence_number === undefined && isFinished(incoming) && !isFinished(stored));

/** Messages of other types may lack the scores. */
const hasScores = ({ change_type }: EventDetails) => change_type === "ScoreboardUpdate";

/** Merges the records that are newer than the stored ones. Returns the same object if nothing has changed. */
function updateEventDetails(stored: Record<string, EventDetails>, incoming: EventDetails[]) {
  let updated = stored;
  for (const details of incoming) {
    const id = String(details.id);
    if (!shouldUpdateEventDetails(details, updated[id])) continue;
    if (updated === stored) updated = { ...stored };
    // A response can contain a record without scores. Then the stored scores are kept.
    updated[id] = hasScores(details) ? details : { ...updated[id], ...details };
  }
  return updated;
}

/**
 * The state of every match. Responses and live updates arrive here in any order, and the newest record of an event
 * wins. Updates are applied in batches, at most every 500 ms.
 */
export const useEventDetailsCache = create<EventDetailsCache>((set) => {
  const records = createBatcher<EventDetails>(BATCH_INTERVAL, (incoming) =>
    set((state) => {
      const eventDetails = updateEventDetails(state.eventDetails, incoming);
      return eventDetails === state.eventDetails ? state : { eventDetails };
    }),
  );

  return {
    eventDetails: {},
    actions: {
      handleMatchUpdate(details) {
        if (hasScores(details)) records.add([details]);
      },
      populate: records.add,
    },
  };
});

// Start times also depend on the day and the time zone, so components select them again when the user returns to the app.
appState.onChange(() => useEventDetailsCache.setState({}));

export const useLiveEventDetails = <Picked>(select: (state: EventDetailsState) => Picked) =>
  useLiveState(useEventDetailsCache, select);
