/*
 * Lets a user add and remove favourite players and lists the favourites with their games.
 * ChosenLeague queries the events of one league, feeds the player store and the live updates with
 * them, and passes them to a render function, which draws the first event. The session and game
 * providers stand outside ChosenLeague, so its hooks run inside both.
 */
import { type ReactNode, useState } from "react";
import { Example, SideBySide } from "../../design/gallery/Example";
import { ChipButton } from "../../design/inputs/ChipButton";
import { Box } from "../../design/primitives/Box";
import { League } from "../../foundation/graphql/enumerations";
import { toQuery } from "../../foundation/graphql/queries";
import { useFreshData } from "../../foundation/realtime/useFreshData";
import { UserSessionLoader } from "../../session/user/UserSessionLoader";
import { GameProviders } from "../../sports/gallery/GameProviders";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import { useEntryRuleUpdates } from "../entryRules/useEntryRuleUpdates";
import type { EventV2 } from "../events/events";
import { generateLobbyPlayerCards } from "../events/players";
import { useFavorites, useFavoritesPlayers } from "../favorites/useFavorites";
import { useLeagueUpcomingEventsQuery } from "../graphql/documents";
import { useUpdatePickemLeagueConfigs } from "../leagues/useUpdatePickemLeagueConfigs";
import { useLiveEventsPropsUpdate, useUpdatePlayerStoreWithNewData } from "../liveProjections/liveProjections";
import { FilterChips } from "../lobby/PlayerFilters";
import { PlayerRow } from "../players/PlayerRow";

function Favorites({ event }: { event: EventV2 }) {
  const { favoritesIds, addFavorite, removeFavorite } = useFavorites();
  // With cache-first, urql answers from its cache when it holds a result and goes to the network
  // otherwise.
  const { favoritePlayers } = useFavoritesPlayers({ requestPolicy: "cache-first" });
  return (
    <Box paddingHorizontal="s16">
      <Example name="A press makes a player a favourite, or no longer one">
        <SideBySide>
          {generateLobbyPlayerCards([event]).map((player) => {
            const isFavorite = favoritesIds.includes(player.id);
            // The action follows the isFavorite of this render, so a press reverses what the chip
            // shows at that moment.
            const press = () => (isFavorite ? removeFavorite : addFavorite)(player.id);
            return <ChipButton key={player.id} label={formatPlayerName(player)} active={isFavorite} onPress={press} />;
          })}
        </SideBySide>
      </Example>
      <Example name="Their upcoming games">
        {favoritePlayers.map((player) => (
          <PlayerRow key={`${player.event?.id}-${player.id}`} player={player} event={player.event} testID={player.id} />
        ))}
      </Example>
    </Box>
  );
}

/**
 * The chips are made from this list in the same order, so the index that FilterChips reports
 * points to the right league. An index out of range leaves the present league chosen.
 */
const leagues = [League.Mlb, League.Nba, League.Nfl, League.Cfb, League.Cbb, League.Pga, League.Ufc];
const chips = leagues.map((league) => ({ key: league, label: league }));

type Props = { children: (events: EventV2[]) => ReactNode };

function ChosenLeague({ children }: Props) {
  const [league, setLeague] = useState<League>(League.Mlb);
  useEntryRuleUpdates();
  useUpdatePickemLeagueConfigs();
  const query = toQuery(useLeagueUpcomingEventsQuery({ variables: { league } }));
  const { data } = query;
  const events: EventV2[] = data?.getUpcomingEventsV2 ?? [];
  // Gets the raw result instead of events, because events has already turned a missing result into
  // an empty list and the two could no longer be told apart.
  useUpdatePlayerStoreWithNewData(data?.getUpcomingEventsV2);
  useLiveEventsPropsUpdate({ events });
  useFreshData(query, "live");
  return (
    <Box gap="s16">
      <FilterChips
        chips={chips}
        selected={league}
        onSelect={(index) => setLeague(leagues[index] ?? league)}
        getTestID={({ key }) => `league-${key}`}
      />
      {children(events)}
    </Box>
  );
}

/** A league's events. Their projections are updated while a user is signed in. */
const LeagueWithProviders = ({ children }: Props) => (
  <UserSessionLoader>
    <GameProviders>
      <ChosenLeague>{children}</ChosenLeague>
    </GameProviders>
  </UserSessionLoader>
);

/** The signed-in user's favourites. */
export default function FavoritesSection() {
  // An empty list makes event undefined, and nothing is drawn under the chips.
  return <LeagueWithProviders>{([event]) => (event ? <Favorites event={event} /> : null)}</LeagueWithProviders>;
}
