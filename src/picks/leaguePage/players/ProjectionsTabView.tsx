import { Box } from "../../../design/primitives/Box";
import { PlayerProjectionsFilters } from "../../lobby/PlayerFilters";
import { Filters } from "../../players/playerFilters";
import type { LeaguePage } from "../leaguePage";
import { FilterBar } from "./FilterBar";
import { LeaguePlayersList } from "./LeaguePlayersList";

/** A league's players in tiles, by one statistic. */
export function ProjectionsTabView({ sortedEvents, loading, refresh, ...frame }: LeaguePage) {
  const hasFilters = sortedEvents.length > 0;
  return (
    <Box flex={1}>
      <FilterBar {...frame}>{hasFilters ? <PlayerProjectionsFilters events={sortedEvents} /> : null}</FilterBar>
      <LeaguePlayersList
        sortedEvents={sortedEvents}
        loading={loading}
        onRefresh={refresh}
        filterType={Filters.Projection}
        translationDistance={frame.translationDistance}
        hasFilters={hasFilters}
        analyticsTag="Projections Tab"
      />
    </Box>
  );
}
