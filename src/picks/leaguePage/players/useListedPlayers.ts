import { useMemo } from "react";
import type { EventV2 } from "../../events/events";
import { useGetOrderedLeagues } from "../../leagues/useOrderedLeagues";
import { usePlayerLines } from "../../lines/playerProps";
import { Filters, usePlayerFiltersStore } from "../../players/playerFilters";
import { createActivePlayersSelector, listByPosition, listByStatistic } from "./chosenPlayers";
import { playersUtils } from "./playersUtils";

/** The players that the user's choice above the list leaves, in their order and in their sections. */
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
  const players = usePlayerLines(select);

  const sections = useMemo(
    () =>
      playersUtils.groupPlayersByProjections(players, { filterType, projection, projectionLabel, positionDescription }),
    [players, filterType, projection, projectionLabel, positionDescription],
  );
  return { players, sections };
}
