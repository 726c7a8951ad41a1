import type { EventV2 } from "../../events/events";
import { gameUtils } from "../../events/gameUtils";
import { type LobbyPlayer, sortPlayersByEventStartDate } from "../../events/players";
import type { LeagueConfig } from "../../leagues/leagueConfigs";
import { getPositionFilters, leagueHasPositions } from "../../leagues/offeredLeagues";
import { allPlayerPropsSelector, type PlayerLines } from "../../lines/playerProps";
import { usePlayerFiltersStore } from "../../players/playerFilters";

/** Event by event, the players at a position. "All" stands for every one; nothing is listed before a choice. */
export function listByPosition(
  events: readonly EventV2[],
  position: string | undefined,
  leagues: readonly LeagueConfig[],
): LobbyPlayer[] {
  const [first] = events;
  if (!first || (!position && leagueHasPositions(first.league))) return [];
  const order = getPositionFilters(first.league, leagues)?.map((each) => ({ position: each.position ?? "" }));
  const { filterPositionFunction } = usePlayerFiltersStore.getState().actions;
  const isWanted = position === "All" ? undefined : filterPositionFunction;
  return events.flatMap((event) => gameUtils.filterAndSortPlayers(event, order, isWanted));
}

/** The players with a statistic: by the start of their games, and for each hour the best line first. */
export function listByStatistic(events: readonly EventV2[], statistic: string | undefined): LobbyPlayer[] {
  if (!statistic) return [];
  const { filterProjectionsFunction } = usePlayerFiltersStore.getState().actions;
  return gameUtils
    .filterAndSortPlayersOnProjectionView([...events], statistic, filterProjectionsFunction)
    .sort(sortPlayersByEventStartDate);
}

/** Whether a player's line of that statistic can be picked now. */
function hasSelectedMarketActive(player: LobbyPlayer, statistic: string | undefined, state: PlayerLines) {
  const own = player.event && { eventId: player.event.id, projections: player.projections };
  const line = allPlayerPropsSelector(player.id, own)(state).find(({ key }) => key === statistic);
  return line?.marketStatus === "OPENED";
}

/** Selects those of the players. It gives the same list until one of them comes or goes. */
export function createActivePlayersSelector(players: LobbyPlayer[], statistic: string | undefined) {
  let known: PlayerLines | undefined;
  let active = players;
  return (state: PlayerLines) => {
    if (state === known) return active;
    known = state;
    const now = players.filter((player) => hasSelectedMarketActive(player, statistic, state));
    if (now.length !== active.length || now.some((player, place) => player !== active[place])) active = now;
    return active;
  };
}
