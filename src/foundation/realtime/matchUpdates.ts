import type { EventDetailsSchema } from "../answers/events";
import type { Shaped } from "../rest/shape";

type MatchUpdates = {
  /** Takes one live match update. */
  handle: (update: Shaped<typeof EventDetailsSchema>) => void;
};

/** Where live match updates go. `sports` fills it in. */
export const matchUpdates: MatchUpdates = { handle: () => {} };
