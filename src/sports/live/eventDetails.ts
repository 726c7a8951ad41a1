import type { EventDetailsSchema } from "../../foundation/responses/events";
import type { Infer } from "../../foundation/rest/schema";

export type EventDetails = Infer<typeof EventDetailsSchema>;
export type GameClock = NonNullable<EventDetails["game_clock"]>;
/** Fields that only one sport has. */
export type SportSpecific = NonNullable<EventDetails["sport_specific"]>;
export type InningDetails = NonNullable<SportSpecific["inning_details"]>[string];

/** What the selectors need of an event. Its own details are used where `useEventDetailsCache` has none. */
export type EventWithDetails = { id: string; status?: string; event_details?: EventDetails };
