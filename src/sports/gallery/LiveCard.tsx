import { memo } from "react";
import { Box } from "../../design/primitives/Box";
import { useGameTrackerConfig } from "../gameTracker/useGameTrackerConfig";
import { getLogoColors } from "../logos/getLogoColors";
import { ScoreBoardAccordion } from "../scoreboard/ScoreBoardAccordion";
import { useFormatMatchDetails } from "../scoreboard/useFormatMatchDetails";
import { useScoreBoard } from "../scoreboard/useScoreBoard";
import type { SbkEvent } from "../sportsbook/events";

/** The card of an event, as the live feed moves it on. */
export const LiveCard = memo(function LiveCard({
  event,
  explainsTracker = false,
}: {
  event: SbkEvent;
  explainsTracker?: boolean;
}) {
  const { away_team: away, home_team: home } = event;
  const scoreBoard = useScoreBoard(event);
  const matchDetails = useFormatMatchDetails(event);
  const gameTrackerConfig = useGameTrackerConfig(event.league, event.event_details);
  const colors = getLogoColors(event);
  return (
    <Box testID={`card-${event.id}`}>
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
