import { renderDate } from "../fantasy/renderDate";
import type { SbkEvent } from "../sportsbook/events";

type Teams = {
  away_team?: Pick<SbkEvent["away_team"], "short_code">;
  home_team?: Pick<SbkEvent["home_team"], "short_code">;
};
type Scored = Teams & Pick<SbkEvent, "event_details">;
type Titled = Scored & { status?: string; start_time: number };

/** Returns "DEN @ LAL". */
export const formatEventTeams = ({ away_team, home_team }: Teams) =>
  `${away_team?.short_code ?? ""} @ ${home_team?.short_code ?? ""}`;

const scoreOf = (team: Teams["away_team"], score?: number) =>
  [team?.short_code, score].filter((part) => part != null && part !== "").join(" ");

/** Returns "DEN 112 @ LAL 105". */
export const formatEventScores = ({ away_team, home_team, event_details }: Scored) =>
  `${scoreOf(away_team, event_details?.away_score)} @ ${scoreOf(home_team, event_details?.home_score)}`;

/** Returns "DEN 112 @ LAL 105 • Final", or the start time. A status with "OVERTIME" means that the game has ended that way. */
export function getEventTitle({ status = "", start_time, ...event }: Titled) {
  if (status === "LIVE") return formatEventScores(event);
  if (status === "FINISHED") return `${formatEventScores(event)} • Final`;
  if (status.includes("OVERTIME")) return `${formatEventScores(event)} • Final/OT`;
  return `${formatEventTeams(event)} • ${renderDate(new Date(start_time))}`;
}
