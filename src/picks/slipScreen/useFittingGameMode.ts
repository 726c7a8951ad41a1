import { useFocusEffect } from "@react-navigation/native";
import { useCallback, useEffect, useState } from "react";
import { type EntryRule, hasEntryRules, useAllEntryRules } from "../entryRules/entryRules";
import { useBetslipStore } from "../slip/pickSlipStore";
import { useBetslipActions } from "../slip/useBetslipActions";
import { useActiveGameMode, useJudgement } from "../slip/useBetslipData";
import { useGameModeActions } from "./play/useGameModeActions";
import { useGameModeState } from "./play/useGameModeState";

/** The service has judged the lineup, and isn't at it again. Until the rules are there no game mode seems to take it. */
function useIsSettled() {
  const hasRules = hasEntryRules(useAllEntryRules());
  return useJudgement() === "answered" && hasRules;
}

/** Each time that the cards come to the front, as soon as the lineup has been judged. */
function useDefaultGameMode() {
  const { setDefaultGameMode } = useGameModeActions();
  const isSettled = useIsSettled();
  const [isDue, setIsDue] = useState(false);
  useFocusEffect(useCallback(() => setIsDue(true), []));
  useEffect(() => {
    if (!isDue || !isSettled) return;
    setIsDue(false);
    setDefaultGameMode();
  }, [isDue, isSettled, setDefaultGameMode]);
}

/** Chooses a game mode for a user who hasn't, and another one when that no longer takes the lineup. */
export function useFittingGameMode(rules: readonly EntryRule[]) {
  useDefaultGameMode();
  const active = useActiveGameMode();
  const { isValid, disabled } = useGameModeState(active);
  const isSettled = useIsSettled();
  const { isGameModeValid } = useBetslipActions();
  const { switchGameMode } = useGameModeActions();
  useEffect(() => {
    if (!active || isValid || !isSettled) return;
    const next = rules.find(({ gameMode }) => isGameModeValid(gameMode));
    if (next) switchGameMode(next.gameMode);
    else if (disabled) useBetslipStore.getState().actions.clearGameMode(active);
  }, [active, isValid, disabled, isSettled, rules, isGameModeValid, switchGameMode]);
}
