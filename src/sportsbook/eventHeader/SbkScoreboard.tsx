import { ScoreBoardGrid } from "../../sports/scoreboard/ScoreBoardGrid";
import { useScoreBoard } from "../../sports/scoreboard/useScoreBoard";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { getTeamName } from "../markets/marketNames";

type Props = {
  event: SbkEvent;
  /** Stands above the teams, in place of the table's name. */
  matchDetails?: string;
};

/** The table of an event, period by period, as the live feed moves it on. */
export function SbkScoreboard({ event, matchDetails }: Props) {
  const { breakdown, finalScoreColumns, activePeriodIndex } = useScoreBoard(event);
  return (
    <ScoreBoardGrid
      awayTeamShortCode={getTeamName(event.away_team)}
      awayTeamIcon={event.away_team.logo_url}
      homeTeamShortCode={getTeamName(event.home_team)}
      homeTeamIcon={event.home_team.logo_url}
      breakdown={breakdown}
      finalScoreColumns={finalScoreColumns}
      activePeriodIndex={activePeriodIndex}
      matchDetails={matchDetails}
    />
  );
}
