import type { SelectionItem } from "../../../design/sheets/SelectionSheet";
import { nflFullSeason } from "../../../sports/fantasy/leagues";
import { getLeagueLabel } from "../../leagues/leagueConfigs";
import type { LeagueWithEvents } from "../../leagues/offeredLeagues";

/** A league as the page's switcher lists it: its id is the league's code. */
export type LeagueItem = Pick<SelectionItem, "id" | "label" | "imageUrl">;

/** The leagues in which there is something to pick. A full season goes on without events. */
export const listLeagues = (leagues: readonly LeagueWithEvents[]): LeagueItem[] =>
  leagues
    .filter(({ league, eventsCount }) => eventsCount > 0 || nflFullSeason(league.league))
    .map(({ league }) => ({
      id: league.league ?? "",
      label: getLeagueLabel(league),
      imageUrl: league.icon || undefined,
    }));
