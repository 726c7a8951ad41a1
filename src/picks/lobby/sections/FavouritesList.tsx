import { useFavoritesPlayers } from "../../favorites/useFavoritesPlayers";
import { usePickSelection } from "../../slip/usePickSelection";
import { FavouritePlayerCard } from "./FavouritePlayerCard";
import { PortraitSkeleton } from "./PlayerPortrait";
import { awaitedPlaces, PortraitList } from "./PortraitList";

/** The user's favourite players who have a game to come. */
export function FavouritesList({ title }: { title: string }) {
  const { favoritePlayers, fetching, hasNoData } = useFavoritesPlayers();
  const { openPlayerPickModal } = usePickSelection();
  if (!fetching && hasNoData) return null;
  return (
    <PortraitList title={title} isWaiting={fetching} gap={12}>
      {fetching
        ? awaitedPlaces.map((place) => <PortraitSkeleton key={place} />)
        : favoritePlayers.map((player) => (
            <FavouritePlayerCard
              key={`${player.event?.id}-${player.id}`}
              player={player}
              openPlayerPickModal={openPlayerPickModal}
            />
          ))}
    </PortraitList>
  );
}
