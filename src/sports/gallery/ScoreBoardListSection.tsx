import { FlashList } from "@shopify/flash-list";
import { useQueries } from "@tanstack/react-query";
import { useWindowDimensions } from "react-native";
import { Box } from "../../design/primitives/Box";
import { useSubscribeEventsMatchUpdate } from "../../foundation/realtime/subscriptions";
import { LiveCard } from "./LiveCard";
import { gamesQuery, LocalGames, leagues } from "./LocalGames";

/** The gallery's bar, and its padding above and below. */
const TAKEN_HEIGHT = 92;

function GameList() {
  const games = useQueries({
    queries: leagues.map(({ leagueId }) => gamesQuery(leagueId)),
    combine: (answers) => answers.flatMap(({ data }) => data ?? []),
  });
  useSubscribeEventsMatchUpdate(games.map(({ id }) => id));
  return (
    <FlashList
      data={games}
      keyExtractor={({ id }) => id}
      // A card remembers whether it is open, so each game has its own.
      renderItem={({ item }) => <LiveCard key={item.id} event={item} />}
      ItemSeparatorComponent={Gap}
    />
  );
}

const Gap = () => <Box height={12} />;

/** Every game in one list, as on a busy evening. */
export default function ScoreBoardListSection() {
  const { height } = useWindowDimensions();
  return (
    <Box height={height - TAKEN_HEIGHT}>
      <LocalGames>
        <GameList />
      </LocalGames>
    </Box>
  );
}
