import { memo } from "react";
import { useGameTrackerConfig } from "../gameTracker/useGameTrackerConfig";
import { formatNewestPeriod, formatSportPeriodDetails } from "../live/periods";
import { newestField, newestStatus } from "../live/selectors";
import { useLiveEventDetails } from "../live/useEventDetailsCache";
import { getLogoColors } from "../logos/getLogoColors";
import type { SbkGame } from "../sportsbook/events";
import { ScoreBoardAccordion } from "./ScoreBoardAccordion";
import { ScoreboardSports } from "./scoreboard";
import { useScoreBoard } from "./useScoreBoard";

/**
 * Returns the state of a game in one line: "2nd, 5:23 • 1st & 10, KC 35", "Top 5, 2 Outs". Empty before and after the
 * game.
 */
export const useFormatMatchDetails = (event: SbkGame) =>
  useLiveEventDetails((state) => {
    const period = newestStatus(event, state) !== "FINISHED" && formatNewestPeriod(event, state);
    if (!period) return "";
    const details = formatSportPeriodDetails(event, newestField(event, "sport_specific", state));
    const separator = event.sport.name === ScoreboardSports.AMERICAN_FOOTBALL ? " • " : ", ";
    return details ? period + separator + details : period;
  });

type Props = {
  event: SbkGame;
  /** Shows a tooltip for the tracker once. `screenName` is the storage key that marks it as seen. */
  showGameTrackerTooltip?: boolean;
  screenName: string;
};

/** The scoreboard of a sportsbook event, updated live. */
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
