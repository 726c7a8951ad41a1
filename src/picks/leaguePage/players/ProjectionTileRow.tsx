import { memo } from "react";
import { useWindowDimensions } from "react-native";
import { Box, Row } from "../../../design/primitives/Box";
import { MAX_WEB_WIDTH } from "../../../device/platform/platform";
import type { ProjectionType } from "../../../foundation/graphql/enumerations";
import { allPlayerPropsSelector, getOpenLines, usePlayerLines } from "../../lines/playerProps";
import { PlayerTile } from "../../players/PlayerTile";
import type { PickOperations } from "../../players/pickHandlers";
import type { Placed } from "./listItems";

const PADDING = 16;
const GAP = 12;
const MIN_WIDTH = 158;

type Shared = Required<PickOperations> & { projectionType: ProjectionType; analyticsTag: string };

const ListedTile = memo(function ListedTile({
  player,
  place,
  width,
  projectionType,
  ...tile
}: Shared & Placed & { width: number }) {
  const own = player.event && { eventId: player.event.id, projections: player.projections };
  const lines = usePlayerLines(allPlayerPropsSelector(player.id, own));
  if (!player.event) return null;
  return (
    <Box flex={1} minWidth={MIN_WIDTH} maxWidth={width} testID={`listedPlayer-${place}`}>
      <PlayerTile
        {...tile}
        player={player}
        event={player.event}
        playerProjections={getOpenLines(lines)}
        allProjections={lines}
        projectionTypeSection={projectionType}
        containerWidth={width}
        testID={String(place)}
      />
    </Box>
  );
});

/** One row of the grid. The last one may have fewer tiles, which are no wider than the others. */
export const ProjectionTileRow = memo(function ProjectionTileRow({
  placed,
  columns,
  ...shared
}: Shared & { placed: readonly Placed[]; columns: number }) {
  const { width: windowWidth } = useWindowDimensions();
  const rowWidth = Math.min(windowWidth, MAX_WEB_WIDTH);
  const width = Math.max(MIN_WIDTH, (rowWidth - 2 * PADDING - GAP * (columns - 1)) / columns);
  return (
    <Row width="100%" maxWidth={MAX_WEB_WIDTH} alignSelf="center" gap="s12" paddingHorizontal="s16" paddingBottom="s12">
      {placed.map(({ player, place }) => (
        <ListedTile
          {...shared}
          key={`pickItem-${player.event?.id}-${player.id}`}
          player={player}
          place={place}
          width={width}
        />
      ))}
    </Row>
  );
});
