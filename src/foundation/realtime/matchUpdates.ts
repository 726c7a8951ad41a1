import type { EventDetailsSchema } from "../responses/events";
import type { Infer } from "../rest/schema";

type MatchUpdates = {
  handle: (update: Infer<typeof EventDetailsSchema>) => void;
};

/** Receives live match updates. `sports` provides it. */
export const matchUpdates: MatchUpdates = { handle: () => {} };
