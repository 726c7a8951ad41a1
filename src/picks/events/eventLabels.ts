import { parseISO } from "date-fns/parseISO";
import { EventAttributesType, EventStatus, PlayerAttributesType } from "../../foundation/graphql/enumerations";
import { isPGA, isUFC, nflFullSeason } from "../../sports/fantasy/leagues";
import { renderDate } from "../../sports/fantasy/renderDate";
import {
  type EventV2,
  eventUtils,
  findEventAttribute,
  findPlayerAttribute,
  isIndividualEvent,
  isTeamEvent,
  type Player,
} from "./events";

/** What the texts need to know of a player, which picks know as well. */
export type PlayerInEvent = Pick<Player, "id"> & Partial<Pick<Player, "attributes">>;

export const hasEnded = (status: string | null | undefined) =>
  status === EventStatus.Final || status === EventStatus.Overtime || status === EventStatus.Shootout;

/** Should have started by now. */
export const isDelayed = ({ status, date }: Pick<EventV2, "status" | "date">) =>
  status === EventStatus.Delayed || (status === EventStatus.Scheduled && parseISO(date).getTime() < Date.now());

/** A golf tournament never counts as live: its players start one after the other. */
export const isLive = ({ league, status }: Pick<EventV2, "league" | "status">) =>
  !isPGA(league) && status === EventStatus.InProgress;

/** "TEX @ CHW", or the event's name where no teams play. */
export function createTitleLabel(event: EventV2) {
  if (!isTeamEvent(event)) return (isIndividualEvent(event) && event.name) || "";
  const [first, second] = eventUtils.getTeams(event);
  const separator = nflFullSeason(first?.league) ? "&" : isUFC(first?.league) ? "vs" : "@";
  return [first?.name, second?.name].filter(Boolean).join(` ${separator} `);
}

export const createHeaderTitleLabel = (event: EventV2) =>
  (isUFC(event.league) ? findEventAttribute(event, EventAttributesType.Name) : event.name) ?? "";

/** The label of events that are due. */
export const STARTING_SOON = "Starting soon";

/** When an event starts, or how it stands. Golfers have start times of their own, unless the event's is asked for. */
export function createTimeLabel(event: EventV2, player?: PlayerInEvent | null, withTeeTime = true) {
  if (isLive(event)) return "LIVE";
  const date = parseISO(event.date);
  if (!isPGA(event.league) || !withTeeTime) return isDelayed(event) ? STARTING_SOON : renderDate(date);
  if (!player) return "";
  const teeTime = findPlayerAttribute(player, PlayerAttributesType.TeeTime);
  if (teeTime) return renderDate(parseISO(teeTime));
  const day = Number.isNaN(date.getTime()) ? undefined : date.toLocaleDateString(undefined, { weekday: "short" });
  return [day, "No Tee Time"].filter(Boolean).join(", ");
}

export function createTournamentTimeLabel(event: EventV2) {
  const start = findEventAttribute(event, EventAttributesType.TournamentStartDateTime);
  return start ? renderDate(parseISO(start)) : "";
}

/** "Sep 5", "Sep 5 - 8", "Aug 29 - Sep 1". Without two readable dates there is nothing to say. */
export function formatTournamentDates(start: string, end: string) {
  const dates = [new Date(start), new Date(end)];
  if (dates.some((date) => Number.isNaN(date.getTime()))) return "";
  const [startDay, endDay] = dates.map((date) => date.getDate());
  const [startMonth, endMonth] = dates.map((date) => date.toLocaleDateString(undefined, { month: "short" }));
  if (start === end) return `${startMonth} ${startDay}`;
  if (startMonth === endMonth) return `${startMonth} ${startDay} - ${endDay}`;
  return `${startMonth} ${startDay} - ${endMonth} ${endDay}`;
}

/** "Globe Life Field • Arlington, USA". */
export function createInfoLabel({ venueDetails }: Pick<EventV2, "venueDetails">) {
  const place = [venueDetails?.city, venueDetails?.country].filter(Boolean).join(", ");
  return [venueDetails?.name, place].filter(Boolean).join(" • ");
}

/** Whom a player meets: "@ CHW" away, "vs TEX" at home. */
export function getTeamInfoText(event: EventV2, player: PlayerInEvent | null | undefined) {
  if (isUFC(event.league) && isIndividualEvent(event)) {
    const opponent = event.players?.length === 2 ? event.players.find(({ id }) => id !== player?.id) : undefined;
    return opponent?.lastName ? `vs ${opponent.lastName}` : "";
  }
  const [away, home] = eventUtils.getTeams(event);
  if (!away || !player) return "";
  return away.players?.some(({ id }) => id === player.id) ? `@ ${home?.name ?? ""}` : `vs ${away.name}`;
}
