import { Box } from "../../../design/primitives/Box";
import { leagueHasPositions } from "../../leagues/offeredLeagues";
import { PlayerPositionsFilters } from "../../lobby/PlayerFilters";
import { Filters } from "../../players/playerFilters";
import type { LeaguePage } from "../leaguePage";
import { FilterBar } from "./FilterBar";
import { LeaguePlayersList } from "./LeaguePlayersList";

type Props = LeaguePage & {
  /** The player that a link has named. */
  openPlayerWithId?: string;
};

/** A league's players in rows, by position where they have one. */
export function PositionTabView({ selectedLeague, sortedEvents, loading, refresh, openPlayerWithId, ...frame }: Props) {
  const hasFilters = sortedEvents.length > 0 && leagueHasPositions(selectedLeague.id);
  return (
    <Box flex={1}>
      <FilterBar {...frame} isNarrow>
        {hasFilters ? <PlayerPositionsFilters league={selectedLeague.id} /> : null}
      </FilterBar>
      <LeaguePlayersList
        sortedEvents={sortedEvents}
        loading={loading}
        onRefresh={refresh}
        filterType={Filters.Position}
        translationDistance={frame.translationDistance}
        hasFilters={hasFilters}
        analyticsTag="Players Tab"
        openPlayerWithId={openPlayerWithId}
      />
    </Box>
  );
}
