import type { EventDetailsSchema } from "../../foundation/responses/events";
import type { Infer } from "../../foundation/rest/schema";

/** The complete state of a match: a newer record replaces the older one. */
export type EventDetails = Infer<typeof EventDetailsSchema>;
export type GameClock = NonNullable<EventDetails["game_clock"]>;
/** Fields that only one sport has. */
export type SportSpecific = NonNullable<EventDetails["sport_specific"]>;
export type InningDetails = NonNullable<SportSpecific["inning_details"]>[string];

/** What the live store needs to know about an event. The event's own details are used until the store has some. */
export type EventWithDetails = { id: string; status?: string; event_details?: EventDetails };
