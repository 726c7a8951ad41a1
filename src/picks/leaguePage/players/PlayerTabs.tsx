import { Box } from "../../../design/primitives/Box";
import { leagueHasPositions } from "../../leagues/offeredLeagues";
import { PlayerPositionsFilters, PlayerProjectionsFilters } from "../../lobby/PlayerFilters";
import { Filters } from "../../players/playerFilters";
import type { LeaguePage } from "../leaguePage";
import { FilterBar, LeaguePlayersList } from "./LeaguePlayersList";

type Props = LeaguePage & {
  /** The player from a link, whose card opens. */
  openPlayerWithId?: string;
};

/** A league's players as rows, filtered by position if the league has positions. */
export function PositionTabView({
  selectedLeague,
  sortedEvents,
  loading,
  refresh,
  openPlayerWithId,
  ...headerProps
}: Props) {
  const hasFilters = sortedEvents.length > 0 && leagueHasPositions(selectedLeague.id);
  return (
    <Box flex={1}>
      <FilterBar {...headerProps} isNarrow>
        {hasFilters ? <PlayerPositionsFilters league={selectedLeague.id} /> : null}
      </FilterBar>
      <LeaguePlayersList
        sortedEvents={sortedEvents}
        loading={loading}
        onRefresh={refresh}
        filterType={Filters.Position}
        translationDistance={headerProps.translationDistance}
        hasFilters={hasFilters}
        analyticsTag="Players Tab"
        openPlayerWithId={openPlayerWithId}
      />
    </Box>
  );
}

/** A league's players as tiles, by one statistic. */
export function ProjectionsTabView({ sortedEvents, loading, refresh, ...headerProps }: LeaguePage) {
  const hasFilters = sortedEvents.length > 0;
  return (
    <Box flex={1}>
      <FilterBar {...headerProps}>{hasFilters ? <PlayerProjectionsFilters events={sortedEvents} /> : null}</FilterBar>
      <LeaguePlayersList
        sortedEvents={sortedEvents}
        loading={loading}
        onRefresh={refresh}
        filterType={Filters.Projection}
        translationDistance={headerProps.translationDistance}
        hasFilters={hasFilters}
        analyticsTag="Projections Tab"
      />
    </Box>
  );
}
