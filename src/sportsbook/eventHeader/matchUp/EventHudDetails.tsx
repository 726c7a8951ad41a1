import { getSportKey } from "../../../sports/live/periods";
import type { SbkEvent } from "../../../sports/sportsbook/events";
import { EventHudBaseball } from "./EventHudBaseball";
import { EventHudDefault } from "./EventHudDefault";
import { EventHudFootball } from "./EventHudFootball";

/** The match-up, with what its sport tells of a live game. */
export function EventHudDetails({ event }: { event: SbkEvent }) {
  const sportKey = getSportKey(event.sport);
  if (sportKey === "american_football") return <EventHudFootball event={event} />;
  if (sportKey === "baseball") return <EventHudBaseball event={event} />;
  return <EventHudDefault event={event} />;
}
