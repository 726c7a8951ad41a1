import type { PlayerCardData } from "../events/playerDetails";
import type { LobbyPlayer } from "../events/players";
import type { BetSlipPick, PickId } from "./picks";
import type { ChangedPick, LineupChanges } from "./projectionChanges";

export type LineupUpdateData = Partial<LineupChanges> & {
  /** The ids of all picks in `invalidPicksByEvent` and `picksWithMissingEvents`. The sheet removes them from the slip. */
  playersRemoved?: PickId[];
};

type RemovePicks = (picks: readonly BetSlipPick[]) => void;

export type RestrictedCombo = {
  errorCode: number | null;
  /** The earlier pick comes first, then the one that conflicts with it. */
  restrictedCombo: [BetSlipPick, BetSlipPick];
  removePlayers: RemovePicks;
  message: string;
};

/** Asks whether to play an edge combo: two correlated players, whose picks raise the multiplier less than others. */
export type EdgeComboQuestion = {
  edgeCombo: [BetSlipPick, BetSlipPick];
  /** With "info" instead, the sheet only explains the combo. */
  displayMode: "action";
  removePlayers: RemovePicks;
  acceptEdgeCombo: () => void;
};

export type ReplacePick = {
  currentPick: BetSlipPick;
  newPick: Pick<BetSlipPick, "projection" | "outcome">;
  player: LobbyPlayer;
  onReplacePick: () => void;
};

/** Sheets about the slip. They do nothing until `../register` replaces them with the real ones. */
export const slipSheets = {
  showLineupUpdateModal(_data: LineupUpdateData) {},
  showInfoLineupUpdateModal(_data: { picksWithChangedProjections: ChangedPick[] }) {},
  showRestrictedComboModal(_question: RestrictedCombo) {},
  showAcceptEdgeComboPairModal(_question: EdgeComboQuestion) {},
  showReplacePickModal(_question: ReplacePick) {},
};

/** Opens the player's card. `../register` replaces this function, too. */
export const lobby = {
  showPlayerCard(_card: PlayerCardData) {},
};
