import { NFL_FULL_SEASON } from "../../foundation/config/appConstants";
import { isPGA, isUFC, nflFullSeason } from "../../sports/fantasy/leagues";
import type { LeagueConfig } from "./leagueConfigs";

/** What a league's events are: the key of a text that counts them. */
export function getLeagueCategoryLabel(league: string | null | undefined) {
  if (isUFC(league)) return "fight";
  return isPGA(league) ? "event" : "game";
}

export const getLeagueLabel = ({ league, label }: Pick<LeagueConfig, "league" | "label">) =>
  nflFullSeason(league) ? NFL_FULL_SEASON : (label ?? "");
