import { useQuery } from "@tanstack/react-query";
import { memo, useEffect } from "react";
import { StyleSheet } from "react-native";
import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { useSubscribeEventsMatchUpdate } from "../../foundation/realtime/subscriptions";
import { WebsocketProvider } from "../../foundation/realtime/WebsocketProvider";
import { RestQueryClientProvider } from "../../foundation/rest/RestQueryClientProvider";
import { useJurisdictionStore } from "../../session/jurisdictionStore";
import { useGameTrackerConfig } from "../gameTracker/useGameTrackerConfig";
import { getLogoColors } from "../logos/getLogoColors";
import { ScoreBoardAccordion } from "../scoreboard/ScoreBoardAccordion";
import { ScoreBoardGrid } from "../scoreboard/ScoreBoardGrid";
import { useFormatMatchDetails } from "../scoreboard/useFormatMatchDetails";
import { useScoreBoard } from "../scoreboard/useScoreBoard";
import { eventKeys } from "../sportsbook/eventKeys";
import { getEvents, type SbkEvent, useEvent } from "../sportsbook/events";

const leagues = { NBA: "34230", NFL: "34231", MLB: "34232", NHL: "34233" };

/** The card of an event, as the live feed moves it on. */
const LiveCard = memo(function LiveCard({ event, explainsTracker }: { event: SbkEvent; explainsTracker: boolean }) {
  const { away_team: away, home_team: home } = event;
  const scoreBoard = useScoreBoard(event);
  const matchDetails = useFormatMatchDetails(event);
  const gameTrackerConfig = useGameTrackerConfig(event.league, event.event_details);
  const colors = getLogoColors(event);
  return (
    <Box testID={`card-${event.id}`} style={styles.card}>
      <ScoreBoardAccordion
        {...scoreBoard}
        matchDetails={matchDetails}
        awayTeamIcon={away.logo_url}
        homeTeamIcon={home.logo_url}
        awayTeamShortCode={away.short_code}
        homeTeamShortCode={home.short_code}
        awayTeamColor={colors.awayBackgroundColor}
        homeTeamColor={colors.homeBackgroundColor}
        teamFallbackTextColors={[colors.awayTextColor, colors.homeTextColor]}
        shouldShowFallbackLogo={colors.shouldShowFallbackLogo}
        gameTrackerConfig={gameTrackerConfig}
        showGameTrackerTooltip={explainsTracker}
        screenName="Gallery_GameTrackerTooltip"
      />
    </Box>
  );
});

/** The table as an event's own screen shows it: with what the list knows until the event itself has been read. */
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

function LeagueBoards({ name, leagueId }: { name: string; leagueId: string }) {
  const { data: events = [] } = useQuery({
    queryKey: eventKeys.byLeague({ leagueId }),
    queryFn: () => getEvents({ leagueId }),
    select: ({ data }) => data,
  });
  useSubscribeEventsMatchUpdate(events.map(({ id }) => id));
  const [first] = events;
  return (
    <Example name={name}>
      {first ? <EventBoard eventId={first.id} /> : null}
      <Box style={styles.cards}>
        {events.map((event) => (
          <LiveCard key={event.id} event={event} explainsTracker={event === first && name === "NBA"} />
        ))}
      </Box>
    </Example>
  );
}

/** Every game of the local back end, which moves them on. */
export default function ScoreBoardSection() {
  useEffect(() => {
    const { jurisdiction, actions } = useJurisdictionStore.getState();
    if (!jurisdiction) void actions.setJurisdictionAndUpdateSettings("NJ", "manual");
  }, []);
  return (
    <RestQueryClientProvider>
      <WebsocketProvider>
        {Object.entries(leagues).map(([name, leagueId]) => (
          <LeagueBoards key={name} name={name} leagueId={leagueId} />
        ))}
      </WebsocketProvider>
    </RestQueryClientProvider>
  );
}

const styles = StyleSheet.create({
  cards: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-start", gap: 12, marginTop: 16 },
  card: { flexGrow: 1, flexBasis: 340 },
});
