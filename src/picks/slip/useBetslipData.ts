import { useMemo } from "react";
import type { GameMode } from "../../foundation/graphql/enumerations";
import { useStableSelector } from "../../foundation/stores/storeUpdates";
import { getGameModeError, sortEntryRules } from "./gameModes";
import { countBoostedPicks, findDynamicMultipliers, getValidationWithoutOutdatedFigures } from "./payouts";
import { useBetslipStore } from "./pickSlipStore";
import { type BetSlipPick, gameModes, getSelectedGameModes, type ValidationData } from "./picks";
import { useEntryRules } from "./useEntryRules";
import {
  ANY_STAKE,
  getStake,
  getValidationState,
  isValidationCurrent,
  type Stake,
  type ValidationState,
} from "./validationState";

/** Whether the picks meet some game mode's criteria, like the number of picks. They may have other errors. */
const arePicksValid = (betslip: readonly BetSlipPick[], validationData: ValidationData) =>
  betslip.length > 0 &&
  gameModes.some((gameMode) => {
    const { betValidation } = validationData[gameMode];
    return betValidation && !betValidation.errors?.some(({ key }) => key === "INVALID_CRITERIA");
  });

/** What screens show of the slip. Rows that only mark their own pick use `useSelectedPick` instead. */
export function useBetslipData() {
  const betslip = useBetslipStore(useStableSelector((state) => state.betslip));
  const plays = useBetslipStore((state) => state.plays);
  const validationData = useBetslipStore((state) => state.validationData);
  // The picks and stake that `validationData` is about.
  const validatedRequest = useBetslipStore((state) => state.validatedRequest);
  const { allEntryRules, canMakeAdditionalPick } = useEntryRules();

  return useMemo(() => {
    const slip = { betslip, plays, validationData, validatedRequest };
    const perfectValidation = getValidationWithoutOutdatedFigures(slip, "PERFECT");
    const dynamicValidation = getValidationWithoutOutdatedFigures(slip, "DYNAMIC");
    const dynamicPayout = findDynamicMultipliers(betslip, dynamicValidation);
    const hasBoostedLineup = countBoostedPicks(betslip) > 0;
    const modeStatuses = {
      DYNAMIC: getGameModeError(betslip, allEntryRules, dynamicValidation),
      PERFECT: getGameModeError(betslip, allEntryRules, perfectValidation),
    };
    const selectedGameModes = getSelectedGameModes(plays);
    const [activeGameMode] = selectedGameModes;
    const activeModeStatus = activeGameMode && modeStatuses[activeGameMode];
    const validPicks = arePicksValid(betslip, validationData);
    return {
      betslip,
      /** Whether the latest validation is about the current lineup. */
      isLineupValidated: isValidationCurrent(slip, ANY_STAKE),
      /** Until this is true, all multipliers are missing or 0. */
      areMultipliersKnown: isValidationCurrent(slip, { currency: getStake(slip).currency }),
      dynamicMultipliers: { DYNAMIC: dynamicPayout.multipliers },
      canMakeAdditionalPick,
      hasBoostedLineup,
      edgeCombos: perfectValidation?.edgeCombos ?? dynamicValidation?.edgeCombos ?? [],
      validPicks,
      /** Whether the slip has valid picks and an amount in a valid game mode. The service may still be validating the latest change. */
      isEntryComplete: validPicks && !!activeModeStatus && !activeModeStatus.disabled && !activeModeStatus.error,
      dynamicModeDisabled: modeStatuses.DYNAMIC.disabled,
      dynamicModeError: modeStatuses.DYNAMIC.error,
      dynamicBoostedMultiplier: dynamicPayout.boostedMultiplier,
      perfectRegularMultiplier: perfectValidation?.perfectRegularMultiplier,
      perfectBoostedMultiplier: perfectValidation?.perfectBoostedMultiplier,
      perfectActiveMultiplier: hasBoostedLineup
        ? perfectValidation?.perfectBoostedMultiplier
        : perfectValidation?.perfectRegularMultiplier,
      perfectToWin: perfectValidation?.toWin ?? 0,
      guaranteedContestPrize: perfectValidation?.p2pGuaranteedPrize,
      perfectModeDisabled: modeStatuses.PERFECT.disabled,
      perfectModeError: modeStatuses.PERFECT.error,
      selectedGameModes,
      sortedEntryRules: sortEntryRules(allEntryRules, modeStatuses.DYNAMIC.disabled, betslip.length),
    };
  }, [betslip, plays, validationData, validatedRequest, allEntryRules, canMakeAdditionalPick]);
}

/** Returns the validation state of the current lineup with a stake, by default the slip's own. */
export const useValidationState = (stake?: Partial<Stake>): ValidationState =>
  useBetslipStore((slip) => getValidationState(slip, stake));

/** The game mode that an entry would be placed in. Undefined until one has an amount. */
export const useActiveGameMode = (): GameMode | undefined =>
  useBetslipStore(({ plays }) => getSelectedGameModes(plays)[0]);

export const useCurrency = (gameMode: GameMode | undefined) =>
  useBetslipStore(({ plays }) => gameMode && plays[gameMode]?.currency);

export const useEntryAmount = (gameMode: GameMode | undefined) =>
  useBetslipStore(({ plays }) => gameMode && plays[gameMode]?.amount);
