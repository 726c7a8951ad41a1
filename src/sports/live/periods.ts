import { twoDigits } from "../../foundation/formatting/formatting";
import { textForCode } from "../../foundation/texts/texts";
import type { EventWithDetails, GameClock, SportSpecific } from "./eventDetails";
import { newestField } from "./selectors";
import type { EventDetailsState } from "./useEventDetailsCache";

/** Returns "american_football", the key of a sport's texts. */
export const getSportKey = (sport: { name?: string } | null | undefined) =>
  sport?.name?.toLowerCase().replaceAll(" ", "_");

/** Formats 754 seconds as "12:34", and an hour and a half as "90:00". */
export const formatTime = (seconds: number) => `${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`;

const overtimes = Array.from({ length: 10 }, (_, index) => `OVERTIME_${index + 1}`);

/** The periods and breaks whose label is shown, by sport. There are texts for more, which aren't. */
const periods = {
  basketball: [
    "FIRST_PERIOD",
    "BEFORE_SECOND_PERIOD",
    "SECOND_PERIOD",
    "HALF_TIME",
    "THIRD_PERIOD",
    "BEFORE_FOURTH_PERIOD",
    "FOURTH_PERIOD",
    "BEFORE_OVERTIME",
    ...overtimes,
    "POST_GAME",
    "GAME_ABANDONED",
  ],
  american_football: [
    "PERIOD_1",
    "PERIOD_2",
    "AT_HALF_TIME",
    "PERIOD_3",
    "PERIOD_4",
    "NORMAL_TIME_COMPLETED",
    "IN_OVERTIME",
    "OVERTIME_COMPLETED",
    "EVENT_COMPLETED",
    "N_A",
  ],
  ice_hockey: [
    "FIRST_PERIOD",
    "BEFORE_SECOND_PERIOD",
    "SECOND_PERIOD",
    "BEFORE_THIRD_PERIOD",
    "THIRD_PERIOD",
    "BEFORE_OVERTIME",
    "OVERTIME",
    ...overtimes,
    "BEFORE_PENALTY_SHOOTOUT",
    "PENALTY_SHOOTOUT",
    "SUSPENDED",
    "POST_GAME",
    "GAME_ABANDONED",
  ],
};

const isBasketballPeriod = (name: string) => periods.basketball.includes(name);
const isFootballPeriod = (name: string) => periods.american_football.includes(name);
const isHockeyPeriod = (name: string) => periods.ice_hockey.includes(name);

/** Returns whether a period has a label, by the sport's key. */
const hasLabel: Partial<Record<string, (periodName: string) => boolean>> = {
  basketball: isBasketballPeriod,
  american_football: isFootballPeriod,
  ice_hockey: isHockeyPeriod,
};

/** The periods in which the game clock runs. */
const clockedPeriods = [
  "FIRST_PERIOD",
  "SECOND_PERIOD",
  "THIRD_PERIOD",
  "FOURTH_PERIOD",
  "PERIOD_1",
  "PERIOD_2",
  "PERIOD_3",
  "PERIOD_4",
  "IN_OVERTIME",
  "OVERTIME",
  ...overtimes,
];

const inningHalves: Record<string, string> = {
  TOP: "Top",
  MIDDLE: "Middle",
  BOTTOM: "Bottom",
  FINISHED: "Finished",
};

type Sport = { name: string };
type EventWithSport = EventWithDetails & { sport: Sport };

type GameState = {
  event: { sport: Sport } | undefined;
  periodName?: string;
  gameClock?: GameClock;
  sportSpecific?: SportSpecific;
};

function formatInning({ current_inning, inning_details }: SportSpecific) {
  const half = current_inning && inningHalves[inning_details?.[current_inning]?.status ?? ""];
  return half ? `${half} ${current_inning}` : "";
}

/**
 * Returns the period and clock of a game: "2nd, 12:34", "Halftime", "Top 7". Empty or undefined when there is nothing to show.
 */
function formatPeriod({ event, periodName, gameClock, sportSpecific = {} }: GameState) {
  const sportKey = getSportKey(event?.sport);
  if (sportKey === "baseball") return formatInning(sportSpecific);
  if (!sportKey || !periodName || !hasLabel[sportKey]?.(periodName)) return undefined;
  const label = textForCode(`event_time:${sportKey}.${periodName}`, { defaultValue: "" });
  const secondsLeft = clockedPeriods.includes(periodName) && gameClock?.remaining_time_in_period;
  return secondsLeft ? `${label}, ${formatTime(Number.parseInt(secondsLeft, 10))}` : label || undefined;
}

/** Returns the period and clock of a sportsbook event by its newest details. */
export const formatNewestPeriod = (event: EventWithSport, state: EventDetailsState) =>
  formatPeriod({
    event,
    periodName: newestField(event, "period_name", state),
    gameClock: newestField(event, "game_clock", state),
    sportSpecific: newestField(event, "sport_specific", state),
  });

const downNames = ["", "1st", "2nd", "3rd", "4th"];

type Team = { short_code: string };
type EventWithTeams = {
  sport: Sport;
  away_team: Team;
  home_team: Team;
};

function formatDrive({ away_team, home_team }: EventWithTeams, drive: SportSpecific) {
  const { down = 0, yards_remaining_for_drive: yardsToGo, yardline, ball_possession } = drive;
  const attackingTeam = { AWAY: away_team, HOME: home_team }[ball_possession ?? ""]?.short_code;
  return downNames[down] && yardsToGo && attackingTeam && yardline
    ? `${downNames[down]} & ${yardsToGo}, ${attackingTeam} ${yardline}`
    : "";
}

function formatOuts({ current_inning, inning_details }: SportSpecific) {
  const outs = current_inning ? inning_details?.[current_inning]?.outs : undefined;
  return outs == null ? "" : `${outs} Outs`;
}

/** Returns what a sport shows beside the period: "2 Outs" in baseball, "2nd & 20, JAX 20" in American football. */
export function formatSportPeriodDetails(event: EventWithTeams, sportSpecific: SportSpecific = {}) {
  const sportKey = getSportKey(event.sport);
  if (sportKey === "baseball") return formatOuts(sportSpecific);
  return sportKey === "american_football" ? formatDrive(event, sportSpecific) : "";
}
