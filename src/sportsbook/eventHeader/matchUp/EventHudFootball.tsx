import { designSystem, withOpacity } from "../../../design/tokens/designSystem";
import type { SbkEvent } from "../../../sports/sportsbook/events";
import { LiveEventStatus } from "../LiveEventStatus";
import { Possession } from "../Possession";
import { EventHudDefault } from "./EventHudDefault";

const ball = { color: withOpacity(designSystem.colors.white, 0.4), style: { marginTop: 4 } };

export const EventHudFootball = ({ event }: { event: SbkEvent }) => (
  <EventHudDefault
    event={event}
    away={<Possession event={event} side="away" {...ball} />}
    home={<Possession event={event} side="home" {...ball} />}
    middle={<LiveEventStatus event={event} variant="bodySmall" color="white" opacity={0.6} />}
  />
);
