/*
 * Lays out the players of a league's first event as tiles, narrowed by the statistic chosen in the
 * filter above them. The filter and the tiles share the player filter store, and each tile reads
 * its player's lines from the props store.
 */
import { useWindowDimensions } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { useResponsiveColumnCount } from "../../design/screen/useResponsiveColumnCount";
import { ProjectionType } from "../../foundation/graphql/enumerations";
import type { EventV2 } from "../events/events";
import { generateLobbyPlayerCards, type LobbyPlayer } from "../events/players";
import { allPlayerPropsSelector, getOpenLines, usePlayerLines } from "../lines/playerProps";
import { PlayerProjectionsFilters } from "../lobby/PlayerProjectionsFilters";
import { PlayerTile } from "../players/PlayerTile";
import { usePlayerFiltersStore } from "../players/playerFilters";
import { usePickSelection } from "../slip/usePickSelection";
import { LocalLeague } from "./LocalLeague";

const GAP = 12;

function ListedTile({ player, event, width }: { player: LobbyPlayer; event: EventV2; width: number }) {
  // The event's own projections go into the selector together with the event id.
  const own = { eventId: event.id, projections: player.projections };
  const lines = usePlayerLines(allPlayerPropsSelector(player.id, own));
  return (
    <Box width={width}>
      <PlayerTile
        {...usePickSelection()}
        player={player}
        event={event}
        playerProjections={getOpenLines(lines)}
        allProjections={lines}
        projectionTypeSection={ProjectionType.Regular}
        containerWidth={width}
        analyticsTag="gallery"
        testID={player.id}
      />
    </Box>
  );
}

function Tiles({ event }: { event: EventV2 }) {
  const columns = useResponsiveColumnCount([1, 2, 3, 4, 5]);
  const { width } = useWindowDimensions();
  // The width is capped at 1216, then 64 and the gaps are taken off. A window of 1280 with 4
  // columns gives (1216 - 64 - 36) / 4 = 279; one of 375 with 2 columns gives 149.5, which is
  // raised to 158.
  const tileWidth = Math.max(158, (Math.min(width, 1216) - 64 - GAP * (columns - 1)) / columns);
  const hasStatistic = usePlayerFiltersStore(({ actions }) => actions.filterProjectionsFunction);
  // The result is unused on purpose: the selector subscribes this component to the chosen
  // statistic. hasStatistic is a function and may stay the same when the choice changes, so it
  // can't be relied on to cause a new render.
  usePlayerFiltersStore((state) => state.playerProjectionFilter);
  return (
    <Row flexWrap="wrap" paddingHorizontal="s16" style={{ gap: GAP }}>
      {generateLobbyPlayerCards([event])
        .filter(hasStatistic)
        .map((player) => (
          <ListedTile key={player.id} player={player} event={event} width={tileWidth} />
        ))}
    </Row>
  );
}

/** The players of a league's first game, by the statistic that is chosen above them. */
export default function PlayerTileSection() {
  return (
    <LocalLeague>
      {(events) => (
        <>
          <PlayerProjectionsFilters events={events} />
          {events[0] ? <Tiles event={events[0]} /> : null}
        </>
      )}
    </LocalLeague>
  );
}
