import { formatPlayerName } from "../../../sports/players/formatPlayerName";
import { usePlayerPicture } from "../../leagues/playerPicture";
import { PlayerAlertOverlay } from "../../slip/PlayerAlertOverlay";
import type { BetSlipPick } from "../../slip/picks";
import { type EntryPickWithTeam, isBetslipPick } from "../../slip/picks";
import { Hairline, PickLine, Question } from "./SheetPieces";

type AnyPick = BetSlipPick | EntryPickWithTeam;

/** Side by side all players have their team's logo at the foot, and none a text. */
function usePicture(pick: AnyPick) {
  const { league, team } = isBetslipPick(pick)
    ? pick.player
    : { league: pick.league, team: { color: pick.teamColor, largeIcon: pick.teamIcon } };
  return { ...usePlayerPicture(pick.player, league, team), arcText: undefined };
}

type Props = {
  picks: readonly [AnyPick, AnyPick];
  title: string;
  description: string;
  isEdgeCombo?: boolean;
};

/** Two picks, and what is the matter with them. */
export function PickPair({ picks: [first, second], title, description, isEdgeCombo = false }: Props) {
  return (
    <>
      <PlayerAlertOverlay player={usePicture(first)} secondPlayer={usePicture(second)} isEdgeCombo={isEdgeCombo} />
      <Question title={title}>{description}</Question>
      <PickLine name={formatPlayerName(first.player)} pick={first} />
      <Hairline color={isEdgeCombo ? "gray5" : "gray3"} />
      <PickLine name={formatPlayerName(second.player)} pick={second} />
    </>
  );
}
