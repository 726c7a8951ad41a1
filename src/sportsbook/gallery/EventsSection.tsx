import { useQuery } from "@tanstack/react-query";
import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { GameProviders, gamesQuery, leagues } from "../../sports/gallery/GameProviders";
import { EventInfo } from "../events/EventInfo";
import { EventsTray } from "../events/EventsTray";
import { FeaturedEventsSection, FeaturedLeagueSection } from "../events/FeaturedSections";

function League({ name, leagueId }: (typeof leagues)[number]) {
  const { data: games = [] } = useQuery(gamesQuery(leagueId));
  return (
    <>
      <FeaturedLeagueSection featuredLeague={{ id: leagueId, name, eventCount: 3 }} />
      <Example name={`All of ${name}`}>
        <EventsTray events={games} />
        <Box gap="s24" padding="s16">
          {games.map((game, index) => (
            <EventInfo key={game.id} event={game} testID={String(index)} />
          ))}
        </Box>
      </Example>
    </>
  );
}

export default function EventsSection() {
  return (
    <GameProviders>
      <Box gap="s24">
        <FeaturedEventsSection />
        {leagues.map((league) => (
          <League key={league.name} {...league} />
        ))}
      </Box>
    </GameProviders>
  );
}
