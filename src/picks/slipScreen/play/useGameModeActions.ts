import { useMemo } from "react";
import type { GameMode } from "../../../foundation/graphql/enumerations";
import { FirebaseRemoteSettings, getRemoteConfigByKey } from "../../../foundation/remoteConfig/remoteConfig";
import { productText } from "../../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { getPickslipDefaultEntryAmount } from "../../slip/entryAmounts";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { gameModes, getSelectedGameModes, type Play } from "../../slip/picks";
import { useBetslipActions } from "../../slip/useBetslipActions";
import { getSlipQuestion } from "../../slip/validatePicks";

/** What the operators let an entry begin with; 0 where they say nothing. */
function getDefaultAmount() {
  const ofAll = getRemoteConfigByKey(FirebaseRemoteSettings.DEFAULT_FANTASY_ENTRY_AMOUNT).asNumber();
  if (ofAll > 0) return ofAll;
  const ofState = productText("PickslipConfig", "default_entry_amount")(useJurisdictionStore.getState());
  return Math.max(0, Number.parseInt(ofState ?? "", 10) || 0);
}

function createActions({ validatePicks, isGameModeValid }: ReturnType<typeof useBetslipActions>) {
  const slip = useBetslipStore.getState;

  function play(gameMode: GameMode, amount: Play) {
    slip().actions.setPlay(gameMode, amount);
    void validatePicks(getSlipQuestion());
  }
  return {
    /** Moves the amount from the game mode that has it. */
    switchGameMode(gameMode: GameMode) {
      const { plays } = slip();
      const [active] = getSelectedGameModes(plays);
      if (active) play(gameMode, plays[active]);
    },

    /** Chooses a game mode and an amount for a user who hasn't. */
    setDefaultGameMode() {
      const { plays, validationData } = slip();
      if (getSelectedGameModes(plays).length) return;
      const gameMode = gameModes.find(isGameModeValid);
      if (!gameMode) return;
      const amount = getPickslipDefaultEntryAmount(getDefaultAmount(), validationData[gameMode].betValidation);
      if (amount.amount) play(gameMode, amount);
    },
  };
}

export function useGameModeActions() {
  const actions = useBetslipActions();
  return useMemo(() => createActions(actions), [actions]);
}
