import { useFocusEffect } from "@react-navigation/native";
import { useCallback, useEffect, useMemo, useState } from "react";
import type { GameMode } from "../../foundation/graphql/enumerations";
import { FirebaseRemoteSettings, getRemoteConfigByKey } from "../../foundation/remoteConfig/remoteConfig";
import { productSetting } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { type EntryRule, hasEntryRules, useAllEntryRules } from "../entryRules/entryRules";
import { getPickslipDefaultEntryAmount } from "../slip/entryAmounts";
import { useBetslipStore } from "../slip/pickSlipStore";
import { type GameModeStake, gameModes, getSelectedGameModes } from "../slip/picks";
import { useBetslipActions } from "../slip/useBetslipActions";
import { useActiveGameMode, useBetslipData, useValidationState } from "../slip/useBetslipData";
import { getPicksWithStake } from "../slip/validatePicks";

/** Returns whether a game mode accepts the current lineup, and why not. */
export function useGameModeState(gameMode: GameMode | undefined) {
  const data = useBetslipData();
  const [disabled, error] =
    gameMode === "PERFECT"
      ? [data.perfectModeDisabled, data.perfectModeError]
      : [data.dynamicModeDisabled, data.dynamicModeError];
  return { disabled, error, isValid: gameMode !== undefined && !disabled && !error };
}

/** Returns the configured default amount, or 0 if there is none. */
function getDefaultAmount() {
  const globalDefault = getRemoteConfigByKey(FirebaseRemoteSettings.DEFAULT_FANTASY_ENTRY_AMOUNT).asNumber();
  if (globalDefault > 0) return globalDefault;
  const stateDefault = productSetting("PickslipConfig", "default_entry_amount")(useJurisdictionStore.getState());
  return Math.max(0, Number.parseInt(stateDefault ?? "", 10) || 0);
}

function createActions({ validatePicks, isGameModeValid }: ReturnType<typeof useBetslipActions>) {
  const slip = useBetslipStore.getState;

  function setStake(gameMode: GameMode, amount: GameModeStake) {
    slip().actions.setStake(gameMode, amount);
    void validatePicks(getPicksWithStake());
  }
  return {
    /** Moves the amount from the active game mode to this one. */
    switchGameMode(gameMode: GameMode) {
      const { plays } = slip();
      const [active] = getSelectedGameModes(plays);
      if (active) setStake(gameMode, plays[active]);
    },

    /** Sets a default game mode and amount, unless the user has chosen one. */
    setDefaultGameMode() {
      const { plays, validationData } = slip();
      if (getSelectedGameModes(plays).length) return;
      const gameMode = gameModes.find(isGameModeValid);
      if (!gameMode) return;
      const amount = getPickslipDefaultEntryAmount(getDefaultAmount(), validationData[gameMode].betValidation);
      if (amount.amount) setStake(gameMode, amount);
    },
  };
}

export function useGameModeActions() {
  const actions = useBetslipActions();
  return useMemo(() => createActions(actions), [actions]);
}

/** Whether the lineup is validated and the rules have loaded. Without rules, every game mode seems to reject the lineup. */
function useAreGameModesKnown() {
  const hasRules = hasEntryRules(useAllEntryRules());
  return useValidationState() === "validated" && hasRules;
}

/** Sets the default game mode each time the screen gains focus, as soon as the lineup is validated. */
function useDefaultGameMode() {
  const { setDefaultGameMode } = useGameModeActions();
  const isSettled = useAreGameModesKnown();
  const [isDue, setIsDue] = useState(false);
  useFocusEffect(useCallback(() => setIsDue(true), []));
  useEffect(() => {
    if (!isDue || !isSettled) return;
    setIsDue(false);
    setDefaultGameMode();
  }, [isDue, isSettled, setDefaultGameMode]);
}

/** Selects a default game mode, and switches to another one when the active one rejects the lineup. */
export function useValidGameMode(rules: readonly EntryRule[]) {
  useDefaultGameMode();
  const active = useActiveGameMode();
  const { isValid, disabled } = useGameModeState(active);
  const isSettled = useAreGameModesKnown();
  const { isGameModeValid } = useBetslipActions();
  const { switchGameMode } = useGameModeActions();
  useEffect(() => {
    if (!active || isValid || !isSettled) return;
    const next = rules.find(({ gameMode }) => isGameModeValid(gameMode));
    if (next) switchGameMode(next.gameMode);
    else if (disabled) useBetslipStore.getState().actions.clearGameMode(active);
  }, [active, isValid, disabled, isSettled, rules, isGameModeValid, switchGameMode]);
}
