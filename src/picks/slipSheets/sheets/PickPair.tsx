import { useEqual } from "../../../foundation/effects/storeUpdates";
import { formatPlayerName } from "../../../sports/players/formatPlayerName";
import { getPlayerJerseyNumber } from "../../events/playerTexts";
import { leagueConfigSelector, useLeagueConfigsStore } from "../../leagues/leagueConfigs";
import { getPickInfo } from "../../slip/gameModes";
import { PlayerAlertOverlay } from "../../slip/PlayerAlertOverlay";
import type { BetSlipPick } from "../../slip/picks";
import { type EntryPickWithTeam, isBetslipPick } from "../../slip/picks";
import { Hairline, PickLine, Question } from "./SheetPieces";

type AnyPick = BetSlipPick | EntryPickWithTeam;

function usePicture(pick: AnyPick) {
  const { league, teamColor, teamIcon } = isBetslipPick(pick)
    ? { league: pick.player.league, teamColor: pick.player.team?.color, teamIcon: pick.player.team?.largeIcon }
    : pick;
  const { leagueColor, leagueIcon } = useLeagueConfigsStore(useEqual(leagueConfigSelector(league)));
  return {
    color: teamColor || leagueColor,
    logo: teamIcon || leagueIcon,
    number: getPlayerJerseyNumber(league, pick.player.jerseyNumber),
  };
}

type Props = {
  picks: readonly [AnyPick, AnyPick];
  title: string;
  description: string;
  isEdgeCombo?: boolean;
};

/** Two picks, and what is the matter with them. */
export function PickPair({ picks: [first, second], title, description, isEdgeCombo = false }: Props) {
  const picture = usePicture(first);
  const secondPicture = usePicture(second);
  return (
    <>
      <PlayerAlertOverlay
        isEdgeCombo={isEdgeCombo}
        playerId={first.player.id}
        playerImage={first.player.icon}
        teamImageUrl={picture.logo}
        teamColor={picture.color}
        playerNumber={picture.number}
        secondPlayerId={second.player.id}
        secondPlayerImage={second.player.icon}
        secondTeamImageUrl={secondPicture.logo}
        secondTeamColor={secondPicture.color}
        secondPlayerNumber={secondPicture.number}
      />
      <Question title={title}>{description}</Question>
      <PickLine name={formatPlayerName(first.player)} pick={getPickInfo(first.outcome, first.projection)} />
      <Hairline color={isEdgeCombo ? "gray5" : "gray3"} />
      <PickLine name={formatPlayerName(second.player)} pick={getPickInfo(second.outcome, second.projection)} />
    </>
  );
}
