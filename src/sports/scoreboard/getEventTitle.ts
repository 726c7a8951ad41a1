import { renderDate } from "../fantasy/renderDate";
import type { SbkEvent } from "../sportsbook/events";

type Titled = {
  status?: string;
  start_time: number;
  away_team?: Pick<SbkEvent["away_team"], "short_code">;
  home_team?: Pick<SbkEvent["home_team"], "short_code">;
  event_details?: SbkEvent["event_details"];
};

/** "DEN 112 @ LAL 105 • Final", or when the game starts. */
export function getEventTitle({ status = "", start_time, away_team, home_team, event_details }: Titled) {
  const scoreOf = (team: Titled["away_team"], score?: number) =>
    [team?.short_code, score].filter((part) => part != null && part !== "").join(" ");
  const scores = `${scoreOf(away_team, event_details?.away_score)} @ ${scoreOf(home_team, event_details?.home_score)}`;

  if (status === "LIVE") return scores;
  if (status === "FINISHED") return `${scores} • Final`;
  if (status.includes("OVERTIME")) return `${scores} • Final/OT`;
  return `${away_team?.short_code ?? ""} @ ${home_team?.short_code ?? ""} • ${renderDate(new Date(start_time))}`;
}
