import type { EventDetailsSchema } from "../../foundation/answers/events";
import type { Shaped } from "../../foundation/rest/shape";

/** How a match stands, always whole: a later record replaces an earlier one. */
export type EventDetails = Shaped<typeof EventDetailsSchema>;
export type GameClock = NonNullable<EventDetails["game_clock"]>;
export type PeriodScore = NonNullable<EventDetails["period_scores"]>[number];
/** What only one sport has. */
export type SportSpecific = NonNullable<EventDetails["sport_specific"]>;
export type InningDetails = NonNullable<SportSpecific["inning_details"]>[string];

/** What the live store needs to know of an event. Its own details count until the store has some. */
export type EventWithDetails = { id: string; status?: string; event_details?: EventDetails };
