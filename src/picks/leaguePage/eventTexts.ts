import { EventAttributesType } from "../../foundation/graphql/enumerations";
import { type EventV2, findEventAttribute } from "../events/events";
import { gameUtils } from "../events/gameUtils";

export const getRound = (event: EventV2) => findEventAttribute(event, EventAttributesType.RoundNumber);

/** When an event is, or how it stands. Tournaments without one time have their days. */
export const getEventTime = (event: EventV2) =>
  gameUtils.createTimeLabel(event) ||
  gameUtils.formatTournamentDates(
    findEventAttribute(event, EventAttributesType.TournamentStartDateTime) ?? "",
    findEventAttribute(event, EventAttributesType.TournamentEndDateTime) ?? "",
  );
