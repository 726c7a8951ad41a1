import type { EventDetailsSchema } from "../answers/events";
import type { Shaped } from "../rest/shape";

type MatchUpdates = {
  handle: (update: Shaped<typeof EventDetailsSchema>) => void;
};

/** Receives live match updates. `sports` provides it. */
export const matchUpdates: MatchUpdates = { handle: () => {} };
