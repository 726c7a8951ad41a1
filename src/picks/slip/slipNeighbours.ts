import type { PlayerCardData } from "../events/playerCards";
import type { LobbyPlayer } from "../events/players";
import type { BetSlipPick, PickId } from "./picks";
import type { ChangedPick, getInvalidPicks } from "./projectionChanges";

export type LineupUpdateData = Partial<ReturnType<typeof getInvalidPicks>> & { playersRemoved?: PickId[] };

type RemovePicks = (picks: readonly BetSlipPick[]) => void;

export type RestrictedCombo = {
  errorCode: number | null;
  /** The pick that was there, and the one that doesn't go with it. */
  restrictedCombo: [BetSlipPick, BetSlipPick];
  removePlayers: RemovePicks;
  message: string;
};

export type EdgeComboQuestion = {
  edgeCombo: [BetSlipPick, BetSlipPick];
  displayMode: "action";
  removePlayers: RemovePicks;
  acceptEdgeCombo: () => void;
};

export type ReplacePick = {
  /** The pick that the slip holds on this player, and what the user has pressed now. */
  currentPick: BetSlipPick;
  newPick: Pick<BetSlipPick, "projection" | "outcome">;
  player: LobbyPlayer;
  onReplacePick: () => void;
};

/** The sheets in which the slip asks the user, which later folders hold: `../register` fills them in. */
export const slipSheets = {
  showLineupUpdateModal(_data: LineupUpdateData) {},
  showInfoLineupUpdateModal(_data: { picksWithChangedProjections: ChangedPick[] }) {},
  showRestrictedComboModal(_question: RestrictedCombo) {},
  showAcceptEdgeComboPairModal(_question: EdgeComboQuestion) {},
  showReplacePickModal(_question: ReplacePick) {},
};

/** What the slip needs of the lobby. */
export const lobby = {
  showPlayerCard(_card: PlayerCardData) {},
};
