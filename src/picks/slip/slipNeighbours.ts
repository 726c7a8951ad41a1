import type { EventV2 } from "../../sports/fantasy/events";
import type { LobbyPlayer } from "../../sports/fantasy/players";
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

/** The sheets in which the slip asks the user. Whoever draws them fills their calls in (`foundation/fillIn`). */
export const slipSheets = {
  showLineupUpdateModal(_data: LineupUpdateData) {},
  showInfoLineupUpdateModal(_data: { picksWithChangedProjections: ChangedPick[] }) {},
  showRestrictedComboModal(_question: RestrictedCombo) {},
  showAcceptEdgeComboPairModal(_question: EdgeComboQuestion) {},
};

export type PlayerCard = { event: EventV2; player: LobbyPlayer };

/** What the slip needs of the lobby, which fills it in. */
export const lobby = {
  showPlayerCard(_card: PlayerCard) {},
};
