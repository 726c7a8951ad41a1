import { useFocusEffect } from "@react-navigation/native";
import { useCallback, useEffect, useState } from "react";
import type { EntryRule } from "../../../frame/globalState";
import { useBetslipStore } from "../../slip/betslipStore";
import { useBetslipActions } from "../../slip/useBetslipActions";
import { useActiveGameMode } from "../../slip/useBetslipData";
import { useGameModeActions } from "./useGameModeActions";
import { useGameModeState } from "./useGameModeState";

/** Each time that the cards come to the front, as soon as the lineup has been judged. */
function useDefaultGameMode() {
  const { setDefaultGameMode } = useGameModeActions();
  const validating = useBetslipStore((state) => state.validating);
  const [isDue, setIsDue] = useState(false);
  useFocusEffect(useCallback(() => setIsDue(true), []));
  useEffect(() => {
    if (!isDue || validating) return;
    setIsDue(false);
    setDefaultGameMode();
  }, [isDue, validating, setDefaultGameMode]);
}

/** Chooses a game mode for a user who hasn't, and another one when that no longer takes the lineup. */
export function useFittingGameMode(rules: readonly EntryRule[]) {
  useDefaultGameMode();
  const active = useActiveGameMode();
  const { isValid, disabled } = useGameModeState(active);
  const validating = useBetslipStore((state) => state.validating);
  const { isGameModeValid } = useBetslipActions();
  const { switchGameMode } = useGameModeActions();
  useEffect(() => {
    if (!active || isValid || validating) return;
    const next = rules.find(({ gameMode }) => isGameModeValid(gameMode));
    if (next) switchGameMode(next.gameMode);
    else if (disabled) useBetslipStore.getState().actions.clearGameMode(active);
  }, [active, isValid, disabled, validating, rules, isGameModeValid, switchGameMode]);
}
