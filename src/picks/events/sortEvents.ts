import { isUFC } from "../../sports/fantasy/leagues";
import { type EventV2, eventUtils, isTeamEvent } from "./events";

let collator: Intl.Collator | undefined;

/** Compares texts in the device's language. Creating a collator is slow, so all lists share one. */
export const localeCompareCollator = {
  compare(one: string, other: string) {
    collator ??= new Intl.Collator();
    return collator.compare(one, other);
  },
};

/** Compares the dates as texts, because they are in ISO format. */
export const sortEventsByDate = (one: Pick<EventV2, "date">, other: Pick<EventV2, "date">) =>
  localeCompareCollator.compare(one.date, other.date);

function sortEventsByName(one: EventV2, other: EventV2) {
  if (!isTeamEvent(one) || !isTeamEvent(other)) return 0;
  const [awayTeam] = eventUtils.getTeams(one);
  const [otherAwayTeam] = eventUtils.getTeams(other);
  return localeCompareCollator.compare(awayTeam?.name ?? "", otherAwayTeam?.name ?? "");
}

/** Orders events by date, then by the away team's name. Fights keep the service's order: that of the fight card. */
export const sortEvents = (one: EventV2, other: EventV2) =>
  isUFC(one.league) ? 0 : sortEventsByDate(one, other) || sortEventsByName(one, other);
