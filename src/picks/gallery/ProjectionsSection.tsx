/*
 * Shows how far each player of the first baseball event has come on the chosen statistic. The
 * query result goes to the player store and to the live updates, and useFreshData is given the
 * same query. Rows look up their projections by player and event id, while the two filters act
 * through the player filter store.
 */
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { toQuery } from "../../foundation/graphql/queries";
import { useFreshData } from "../../foundation/realtime/useFreshData";
import { UserSessionLoader } from "../../session/user/UserSessionLoader";
import { GameProviders } from "../../sports/gallery/GameProviders";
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
 * Each row subscribes for itself to the filter and to its player's projections.
 */
const PlayerProjection = ({
  player: { id, projections, ...player },
  eventId,
}: {
  player: LobbyPlayer;
  eventId: string;
}) => {
  const chosen = usePlayerFiltersStore((state) => state.playerProjectionFilter);
  const currentProjections = usePlayerProjections(playerPropsSelector(id, { eventId, projections }));
  // When the player has no projection with the chosen key, the name stays and the figure is empty.
  // With a current value of 3, no non-regular value and a value of 5.5 it reads "3 of 5.5".
  const projection = currentProjections.find(({ key }) => key === chosen);
  return (
    <Row justifyContent="space-between" paddingHorizontal="s16" testID={`line-${id}`}>
      <Text>{formatPlayerName(player)}</Text>
      <Text color="gray2">
        {projection ? `${projection.currentValue ?? "-"} of ${projection.nonRegularValue ?? projection.value}` : ""}
      </Text>
    </Row>
  );
};

function BaseballProjections() {
  useUpdatePickemLeagueConfigs();
  const query = toQuery(useLeagueUpcomingEventsQuery({ variables: { league: "MLB" } }));
  const { data } = query;
  // Falls back to an empty list while there is no data, so the hooks below can run in that state
  // too.
  const events: EventV2[] = data?.getUpcomingEventsV2 ?? [];
  useUpdatePlayerStoreWithNewData(data?.getUpcomingEventsV2);
  useLiveEventsPropsUpdate({ events });
  // Needs the whole query, not just its data, which is why toQuery's result is kept.
  useFreshData(query, "live");

  const { filterPositionFunction } = usePlayerFiltersStore((state) => state.actions);
  const position = usePlayerFiltersStore((state) => state.playerPositionFilter);
  const [event] = events;
  // The return comes after the last hook, so a render without an event still runs the same hooks.
  if (!event) return null;
  return (
    <Box gap="s12">
      <PlayerProjectionsFilters events={events} />
      <PlayerPositionsFilters league="MLB" />
      {generateLobbyPlayerCards([event])
        .filter((player) => position === "All" || filterPositionFunction(player))
        .map((player) => (
          <PlayerProjection key={player.id} player={player} eventId={event.id} />
        ))}
    </Box>
  );
}

/** A game's players. If it is live, their projections are updated while a user is signed in. */
export default function ProjectionsSection() {
  return (
    <UserSessionLoader>
      <GameProviders>
        <BaseballProjections />
      </GameProviders>
    </UserSessionLoader>
  );
}
