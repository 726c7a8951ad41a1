import type { GameMode } from "../../../foundation/graphql/enumerations";
import { useBetslipData } from "../../slip/useBetslipData";

/** Whether a game mode takes the lineup as it is, and why not. */
export function useGameModeState(gameMode: GameMode | undefined) {
  const data = useBetslipData();
  const [disabled, error] =
    gameMode === "PERFECT"
      ? [data.perfectModeDisabled, data.perfectModeError]
      : [data.dynamicModeDisabled, data.dynamicModeError];
  return { disabled, error, isValid: gameMode !== undefined && !disabled && !error };
}
