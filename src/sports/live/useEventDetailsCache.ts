import { create } from "zustand";
import { inBatches } from "../../foundation/effects/throttling";
import { useLiveState } from "../../foundation/stores/useLiveState";
import type { EventDetails } from "./eventDetails";

const APART = 500;

export type LiveMatches = {
  /** The newest details of every event that was seen, by the event's id. */
  eventDetails: Record<string, EventDetails>;
};

type EventDetailsCache = LiveMatches & {
  actions: {
    /** Takes one message of the live feed. Those that tell no scores change nothing here. */
    handleMatchUpdate: (details: EventDetails) => void;
    /** Takes what a read has brought. */
    populate: (details: EventDetails[]) => void;
  };
};

const shouldUpdateEventDetails = (incoming: EventDetails, held: EventDetails | undefined) =>
  !held || (incoming.sequence_number ?? 1) > (held.sequence_number ?? 0);

/** Others are about prices or suppliers, and need not say how the game stands. */
const tellsScores = ({ change_type }: EventDetails) => change_type === "ScoreboardUpdate";

/** Lays those records over the held ones that are newer. Gives the held ones themselves when none is. */
function updateEventDetails(held: Record<string, EventDetails>, incoming: EventDetails[]) {
  let updated = held;
  for (const details of incoming) {
    const id = String(details.id);
    if (!shouldUpdateEventDetails(details, updated[id])) continue;
    if (updated === held) updated = { ...held };
    // A read may bring the record of another message, too.
    updated[id] = tellsScores(details) ? details : { ...updated[id], ...details };
  }
  return updated;
}

/**
 * How every match stands. Reads and live updates enter here alike, in any order, and the newest record of an event
 * wins. They are taken in together, at most every 500 ms.
 */
export const useEventDetailsCache = create<EventDetailsCache>((set) => {
  const records = inBatches<EventDetails>(APART, (incoming) =>
    set((state) => {
      const eventDetails = updateEventDetails(state.eventDetails, incoming);
      return eventDetails === state.eventDetails ? state : { eventDetails };
    }),
  );

  return {
    eventDetails: {},
    actions: {
      handleMatchUpdate(details) {
        if (tellsScores(details)) records.add([details]);
      },
      populate: records.add,
    },
  };
});

/** What a selector finds there, drawn so that a scrolling list stays smooth. */
export const useLiveMatches = <Picked>(select: (state: LiveMatches) => Picked) =>
  useLiveState(useEventDetailsCache, select);
