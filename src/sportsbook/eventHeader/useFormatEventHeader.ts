import { renderDate } from "../../sports/fantasy/renderDate";
import { useFormatPeriod } from "../../sports/live/periods";
import { formatEventScores, formatEventTeams } from "../../sports/scoreboard/getEventTitle";
import type { SbkEvent } from "../../sports/sportsbook/events";

type Headed = Pick<SbkEvent, "status" | "start_time" | "sport" | "away_team" | "home_team" | "event_details">;

/** "BUL 12 @ KIN 9 • 2nd, 12:34", by the record alone: the bet slip keeps its events up to date itself. */
export function useFormatEventHeader(event: Headed) {
  const { period_name: periodName, game_clock: gameClock, sport_specific: sportSpecific } = event.event_details ?? {};
  const period = useFormatPeriod({ event, periodName, gameClock, sportSpecific });
  const teams = event.status === "LIVE" ? formatEventScores(event) : formatEventTeams(event);
  return [teams, period || renderDate(new Date(event.start_time))].filter(Boolean).join(" • ");
}
