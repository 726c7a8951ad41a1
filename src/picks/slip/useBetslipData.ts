import { useMemo } from "react";
import { useEqual } from "../../foundation/effects/storeUpdates";
import type { GameMode } from "../../foundation/graphql/enumerations";
import { useBetslipStore } from "./betslipStore";
import { getGameModeError, sortEntryRules } from "./gameModes";
import { countBoostedPicks, getDynamicPayout } from "./payouts";
import { type BetSlipPick, gameModes, getSelectedGameModes, type ValidationData } from "./picks";
import { useEntryRules } from "./useEntryRules";

/** The lineup fits some game mode, whatever else may be wrong with it. */
const arePicksValid = (betslip: readonly BetSlipPick[], validationData: ValidationData) =>
  betslip.length > 0 &&
  gameModes.some((gameMode) => {
    const { betValidation } = validationData[gameMode];
    return betValidation && !betValidation.errors?.some(({ key }) => key === "INVALID_CRITERIA");
  });

/** All that screens show of the slip. A row that only marks its own pick uses `useSelectedPick`. */
export function useBetslipData() {
  const betslip = useBetslipStore(useEqual((state) => state.betslip));
  const plays = useBetslipStore((state) => state.plays);
  const validationData = useBetslipStore((state) => state.validationData);
  const { allEntryRules, canMakeAdditionalPick } = useEntryRules();

  return useMemo(() => {
    const perfect = validationData.PERFECT.betValidation;
    const dynamic = validationData.DYNAMIC.betValidation;
    const dynamicPayout = getDynamicPayout(betslip, dynamic);
    const hasBoostedLineup = countBoostedPicks(betslip) > 0;
    const { error: dynamicModeError, disabled: dynamicModeDisabled } = getGameModeError(
      betslip,
      allEntryRules,
      dynamic,
    );
    const { error: perfectModeError, disabled: perfectModeDisabled } = getGameModeError(
      betslip,
      allEntryRules,
      perfect,
    );
    return {
      betslip,
      dynamicMultipliers: { DYNAMIC: dynamicPayout.multipliers },
      canMakeAdditionalPick,
      hasBoostedLineup,
      edgeCombos: perfect?.edgeCombos ?? dynamic?.edgeCombos ?? [],
      validPicks: arePicksValid(betslip, validationData),
      dynamicModeDisabled,
      dynamicModeError,
      dynamicBoostedMultiplier: dynamicPayout.boostedMultiplier,
      perfectRegularMultiplier: perfect?.perfectRegularMultiplier,
      perfectBoostedMultiplier: perfect?.perfectBoostedMultiplier,
      perfectActiveMultiplier: hasBoostedLineup ? perfect?.perfectBoostedMultiplier : perfect?.perfectRegularMultiplier,
      perfectModeDisabled,
      perfectModeError,
      selectedGameModes: getSelectedGameModes(plays),
      sortedEntryRules: sortEntryRules(allEntryRules, dynamicModeDisabled, betslip.length),
    };
  }, [betslip, plays, validationData, allEntryRules, canMakeAdditionalPick]);
}

/** The game mode that an entry is placed in; none until one has an amount. */
export const useActiveGameMode = (): GameMode | undefined =>
  useBetslipStore(({ plays }) => getSelectedGameModes(plays)[0]);

export const useCurrency = (gameMode: GameMode | undefined) =>
  useBetslipStore(({ plays }) => gameMode && plays[gameMode]?.currency);

export const useEntryAmount = (gameMode: GameMode | undefined) =>
  useBetslipStore(({ plays }) => gameMode && plays[gameMode]?.amount);
