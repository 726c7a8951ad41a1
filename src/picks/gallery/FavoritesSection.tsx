import { Example, Side } from "../../design/gallery/Example";
import { ChipButton } from "../../design/inputs/ChipButton";
import { Box } from "../../design/primitives/Box";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { EventV2 } from "../events/events";
import { generateLobbyPlayerCards } from "../events/players";
import { useFavorites } from "../favorites/useFavorites";
import { useFavoritesPlayers } from "../favorites/useFavoritesPlayers";
import { PlayerRow } from "../players/PlayerRow";
import { LocalLeague } from "./LocalLeague";

function Favorites({ event }: { event: EventV2 }) {
  const { favoritesIds, addFavorite, removeFavorite } = useFavorites();
  const { favoritePlayers } = useFavoritesPlayers({ requestPolicy: "cache-first" });
  return (
    <Box paddingHorizontal="s16">
      <Example name="A press makes a player a favourite, or no longer one">
        <Side>
          {generateLobbyPlayerCards([event]).map((player) => {
            const isFavorite = favoritesIds.includes(player.id);
            const press = () => (isFavorite ? removeFavorite : addFavorite)(player.id);
            return <ChipButton key={player.id} label={formatPlayerName(player)} active={isFavorite} onPress={press} />;
          })}
        </Side>
      </Example>
      <Example name="Their upcoming games">
        {favoritePlayers.map((player) => (
          <PlayerRow key={`${player.event?.id}-${player.id}`} player={player} event={player.event} testID={player.id} />
        ))}
      </Example>
    </Box>
  );
}

/** The favourites of whoever is signed in. */
export default function FavoritesSection() {
  return <LocalLeague>{([event]) => (event ? <Favorites event={event} /> : null)}</LocalLeague>;
}
