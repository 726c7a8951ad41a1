import { useState } from "react";
import { Box } from "../../../design/primitives/Box";
import { useIgnorePressesAfterChangeOf } from "../../../design/primitives/presses";
import { Columns, useColumnCount } from "../../../design/screen/Columns";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { common } from "../../../design/tokens/common";
import { getPlayerOrder } from "../../events/players";
import { useLiveEventsPropsUpdate } from "../../liveProjections/liveProjections";
import { useLobbyPlayers } from "../../lobbyContent/useLobbyPlayers";
import { PlayerRowSkeleton } from "../../players/PlayerRowParts";
import { SlipPlayerRow } from "../../players/SlipPlayerRow";
import { usePickSelection } from "../../slip/usePickSelection";
import { SectionTitle } from "./SectionTitle";

const skeletonIndexes = [0, 1, 2, 3, 4];

export function TrendingPlayers({ title }: { title: string }) {
  const { trendingPlayers, trendingPlayersEvents, fetching, hasNoData } = useLobbyPlayers();
  const operations = usePickSelection();
  const columns = useColumnCount();
  useLiveEventsPropsUpdate({ events: trendingPlayersEvents });
  const [top, setTop] = useState(0);
  useIgnorePressesAfterChangeOf(`${top} ${getPlayerOrder(trendingPlayers)}`);

  if (!fetching && hasNoData) return null;
  return (
    // The sections above can change their height.
    <Box paddingBottom="s28" onLayout={({ nativeEvent }) => setTop(nativeEvent.layout.y)}>
      <SectionTitle title={title} />
      <Box paddingHorizontal="s16">
        <Columns>
          {fetching
            ? skeletonIndexes.map((index) => (
                <Box key={index}>
                  {index >= columns ? <LineSeparator style={common.separator} /> : null}
                  <PlayerRowSkeleton />
                </Box>
              ))
            : trendingPlayers.map((player, index) => (
                <Box key={`${player.event?.id}-${player.id}`} testID={`trendingPlayer-${index}`}>
                  {index >= columns ? <LineSeparator style={common.separator} /> : null}
                  <SlipPlayerRow
                    {...operations}
                    player={player}
                    analyticsTag="trendingPlayers"
                    testID={String(index)}
                  />
                </Box>
              ))}
        </Columns>
      </Box>
    </Box>
  );
}
