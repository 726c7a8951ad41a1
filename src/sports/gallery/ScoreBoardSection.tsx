import { useQuery } from "@tanstack/react-query";
import { StyleSheet } from "react-native";
import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { useSubscribeEventsMatchUpdate } from "../../foundation/realtime/subscriptions";
import { LiveScoreBoard, useFormatMatchDetails } from "../scoreboard/LiveScoreBoard";
import { ScoreBoardGrid } from "../scoreboard/ScoreBoardGrid";
import { useScoreBoard } from "../scoreboard/useScoreBoard";
import { type SbkEvent, useEvent } from "../sportsbook/events";
import { GameProviders, gamesQuery, leagues } from "./GameProviders";

/** The table on an event's screen. */
function EventBoard({ eventId }: { eventId: string }) {
  const { data: event } = useEvent(eventId);
  return <Box testID={`board-${eventId}`}>{event ? <LargeBoard event={event} /> : null}</Box>;
}

function LargeBoard({ event }: { event: SbkEvent }) {
  const { breakdown, finalScoreColumns, activePeriodIndex } = useScoreBoard(event);
  return (
    <ScoreBoardGrid
      breakdown={breakdown}
      finalScoreColumns={finalScoreColumns}
      activePeriodIndex={activePeriodIndex}
      matchDetails={useFormatMatchDetails(event)}
      awayTeamIcon={event.away_team.logo_url}
      homeTeamIcon={event.home_team.logo_url}
      awayTeamShortCode={event.away_team.alias}
      homeTeamShortCode={event.home_team.alias}
    />
  );
}

type Props = { event: SbkEvent; hasTrackerTooltip?: boolean };

const LiveCard = ({ event, hasTrackerTooltip = false }: Props) => (
  <Box testID={`card-${event.id}`}>
    <LiveScoreBoard event={event} showGameTrackerTooltip={hasTrackerTooltip} screenName="Gallery_GameTrackerTooltip" />
  </Box>
);

function LeagueBoards({ name, leagueId }: (typeof leagues)[number]) {
  const { data: games = [] } = useQuery(gamesQuery(leagueId));
  useSubscribeEventsMatchUpdate(games.map(({ id }) => id));
  const [first] = games;
  return (
    <Example name={name}>
      {first ? <EventBoard eventId={first.id} /> : null}
      <Box style={styles.cards}>
        {games.map((game) => (
          <Box key={game.id} style={styles.card}>
            <LiveCard event={game} hasTrackerTooltip={game === first && name === "NBA"} />
          </Box>
        ))}
      </Box>
    </Example>
  );
}

export default function ScoreBoardSection() {
  return (
    <GameProviders>
      {leagues.map((league) => (
        <LeagueBoards key={league.name} {...league} />
      ))}
    </GameProviders>
  );
}

const styles = StyleSheet.create({
  cards: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-start", gap: 12, marginTop: 16 },
  card: { flexGrow: 1, flexBasis: 340 },
});
