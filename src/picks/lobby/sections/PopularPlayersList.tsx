import { showScrollIndicator } from "../../../device/platform/platform";
import { usePopularPlayers } from "../../lobbyContent/useLobbyPlayers";
import { usePickSelection } from "../../slip/usePickSelection";
import { PopularPlayer, PopularPlayersSkeleton } from "./PopularPlayer";
import { rankAt } from "./PopularPlayerNumber";
import { awaitedPlaces, PortraitList } from "./PortraitList";

/** The ten players that are picked most. */
export function PopularPlayersList({ title }: { title: string }) {
  const { popularPlayers, fetching, hasNoData } = usePopularPlayers();
  const { openPlayerPickModal } = usePickSelection();
  if (!fetching && hasNoData) return null;
  return (
    <PortraitList title={title} isWaiting={fetching} showsIndicator={showScrollIndicator} testID="topPicksFlatList">
      {fetching
        ? awaitedPlaces.map((place) => <PopularPlayersSkeleton key={place} {...rankAt(place)} />)
        : popularPlayers.map((player, index) => (
            <PopularPlayer
              key={`${player.event?.id}-${player.id}`}
              player={player}
              {...rankAt(index)}
              openPlayerPickModal={openPlayerPickModal}
            />
          ))}
    </PortraitList>
  );
}
