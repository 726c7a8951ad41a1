/*
 * Lists the players of the first baseball event with their figures for the statistic chosen in the
 * filter. One query supplies the events to the player store and to the live updates, and each row
 * then reads its own lines by player and event id. The filters and the rows meet in the player
 * filter store, so a choice reaches the rows without being passed down.
 */
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { useFetchOnReconnect } from "../../foundation/graphql/queries";
import { UserSessionLoader } from "../../session/user/UserSessionLoader";
import { LocalGames } from "../../sports/gallery/LocalGames";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { EventV2 } from "../events/events";
import { generateLobbyPlayerCards, type LobbyPlayer } from "../events/players";
import { useLeagueUpcomingEventsQuery } from "../graphql/documents";
import { useUpdatePickemLeagueConfigs } from "../leagues/useUpdatePickemLeagueConfigs";
import { useLiveEventsPropsUpdate, useUpdatePlayerStoreWithNewData } from "../liveProjections/liveProjections";
import { PlayerPositionsFilters, PlayerProjectionsFilters } from "../lobby/PlayerFilters";
import { usePlayerFiltersStore } from "../players/playerFilters";
import { playerPropsSelector, usePlayerProjections } from "../projections/playerProps";

/**
 * The id and the projections are taken out for the lookup, and the rest of the player goes to
 * formatPlayerName.
 */
const PlayerLine = ({ player: { id, projections, ...player }, eventId }: { player: LobbyPlayer; eventId: string }) => {
  const chosen = usePlayerFiltersStore((state) => state.playerProjectionFilter);
  const lines = usePlayerProjections(playerPropsSelector(id, { eventId, projections }));
  // Without a line for the chosen key the row keeps the name and shows an empty figure. A line of
  // 5.5 with neither a current nor a non-regular value reads "- of 5.5".
  const line = lines.find(({ key }) => key === chosen);
  return (
    <Row justifyContent="space-between" paddingHorizontal="s16" testID={`line-${id}`}>
      <Text>{formatPlayerName(player)}</Text>
      <Text color="gray2">{line ? `${line.currentValue ?? "-"} of ${line.nonRegularValue ?? line.value}` : ""}</Text>
    </Row>
  );
};

function BaseballLines() {
  useUpdatePickemLeagueConfigs();
  const [{ data }, refetch] = useLeagueUpcomingEventsQuery({ variables: { league: "MLB" } });
  const events: EventV2[] = data?.getUpcomingEventsV2 ?? [];
  useUpdatePlayerStoreWithNewData(data?.getUpcomingEventsV2);
  useLiveEventsPropsUpdate({ events });
  // A cached answer could date from before the connection was lost, so network-only skips the
  // cache.
  useFetchOnReconnect(() => refetch({ requestPolicy: "network-only" }));

  const { filterPositionFunction } = usePlayerFiltersStore((state) => state.actions);
  const position = usePlayerFiltersStore((state) => state.playerPositionFilter);
  const [event] = events;
  // Must stay below the hooks, since React needs the same hooks to run in each render.
  if (!event) return null;
  return (
    <Box gap="s12">
      <PlayerProjectionsFilters events={events} />
      <PlayerPositionsFilters league="MLB" />
      {generateLobbyPlayerCards([event])
        .filter((player) => position === "All" || filterPositionFunction(player))
        .map((player) => (
          <PlayerLine key={player.id} player={player} eventId={event.id} />
        ))}
    </Box>
  );
}

/** The players of a live game. Their lines are updated while a user is signed in. */
export default function LinesSection() {
  return (
    <UserSessionLoader>
      <LocalGames>
        <BaseballLines />
      </LocalGames>
    </UserSessionLoader>
  );
}
