import { memo } from "react";
import { useGameTrackerConfig } from "../gameTracker/useGameTrackerConfig";
import { getLogoColors } from "../logos/getLogoColors";
import type { SbkGame } from "../sportsbook/events";
import { ScoreBoardAccordion } from "./ScoreBoardAccordion";
import { useFormatMatchDetails } from "./useFormatMatchDetails";
import { useScoreBoard } from "./useScoreBoard";

type Props = {
  event: SbkGame;
  /** Explains the tracker once; `screenName` is what the device remembers it by. */
  showGameTrackerTooltip?: boolean;
  screenName: string;
};

/** The scoreboard of an event of the sportsbook, as the live feed moves it on. */
export const LiveScoreBoard = memo(function LiveScoreBoard({ event, ...tooltip }: Props) {
  const { away_team: away, home_team: home } = event;
  const scoreBoard = useScoreBoard(event);
  const matchDetails = useFormatMatchDetails(event);
  const gameTrackerConfig = useGameTrackerConfig(event.league, event.event_details);
  const colors = getLogoColors(event);
  return (
    <ScoreBoardAccordion
      {...scoreBoard}
      {...tooltip}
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
    />
  );
});
