import { useMemo } from "react";
import type { EventV2 } from "../../events/events";
import { gameUtils } from "../../events/gameUtils";
import { type LobbyPlayer, sortPlayersByEventStartDate } from "../../events/players";
import type { LeagueConfig } from "../../leagues/leagueConfigs";
import { getPositionFilters, leagueHasPositions } from "../../leagues/offeredLeagues";
import { useGetOrderedLeagues } from "../../leagues/useOrderedLeagues";
import { Filters, usePlayerFiltersStore } from "../../players/playerFilters";
import { allPlayerPropsSelector, type PlayerProjections, usePlayerProjections } from "../../projections/playerProps";
import { playersUtils } from "./listItems";

/** Returns the players with a position, event by event. "All" selects every position, undefined none. */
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

/** Returns the players with a statistic, by the start of their games and then by the best line. */
export function listByStatistic(events: readonly EventV2[], statistic: string | undefined): LobbyPlayer[] {
  if (!statistic) return [];
  const { filterProjectionsFunction } = usePlayerFiltersStore.getState().actions;
  return gameUtils
    .filterAndSortPlayersOnProjectionView([...events], statistic, filterProjectionsFunction)
    .sort(sortPlayersByEventStartDate);
}

/** Whether the player's line for the statistic is open. */
function hasSelectedMarketActive(player: LobbyPlayer, statistic: string | undefined, state: PlayerProjections) {
  const fetchedProjections = player.event && { eventId: player.event.id, projections: player.projections };
  const line = allPlayerPropsSelector(player.id, fetchedProjections)(state).find(({ key }) => key === statistic);
  return line?.marketStatus === "OPENED";
}

/** Creates a selector for players whose line is open. It returns the same array until a player is added or removed. */
export function createActivePlayersSelector(players: LobbyPlayer[], statistic: string | undefined) {
  let known: PlayerProjections | undefined;
  let active = players;
  return (state: PlayerProjections) => {
    if (state === known) return active;
    known = state;
    const now = players.filter((player) => hasSelectedMarketActive(player, statistic, state));
    if (now.length !== active.length || now.some((player, index) => player !== active[index])) active = now;
    return active;
  };
}

/** Returns the players that match the selected filter, sorted and grouped in sections. */
export function useListedPlayers(events: readonly EventV2[], filterType: Filters) {
  const { leagues } = useGetOrderedLeagues();
  const chosen = usePlayerFiltersStore();
  const { playerProjectionFilter: projection, playerProjectionLabel: projectionLabel } = chosen;
  const { playerPositionFilter: position, playerPositionDescription: positionDescription } = chosen;

  const select = useMemo(() => {
    if (filterType === Filters.Projection)
      return createActivePlayersSelector(listByStatistic(events, projection), projection);
    const players = listByPosition(events, position, leagues);
    return () => players;
  }, [events, filterType, projection, position, leagues]);
  const players = usePlayerProjections(select);

  const sections = useMemo(
    () =>
      playersUtils.groupPlayersByProjections(players, { filterType, projection, projectionLabel, positionDescription }),
    [players, filterType, projection, projectionLabel, positionDescription],
  );
  return { players, sections };
}
