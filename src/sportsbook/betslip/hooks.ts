import { useEffect } from "react";
import { type Source, useSource } from "../../foundation/ports";
import { useAuthUserSettings } from "../../session/account/userSettings";
import { useSbkBetSlipStore } from "./betSlipStore";
import { getPricedSlip } from "./pricedSlip";
import type { PricedSlip } from "./pricedSlipTypes";
import { stakeConstraints } from "./stakeConstraints";
import { BetSubmissionStatus } from "./vocabulary";

const pricedSlipSource: Source<PricedSlip> = {
  getState: () => getPricedSlip(useSbkBetSlipStore.getState()),
  subscribe(listener) {
    const unsubscribers = [useSbkBetSlipStore, stakeConstraints].map((store) => store.subscribe(listener));
    return () => {
      for (const unsubscribe of unsubscribers) unsubscribe();
    };
  },
};

/**
 * Selects a value of the priced slip: `usePricedSlip(({ combo }) => combo.odds)`. New arrays and objects need `useShallow` or
 * `useStableSelector`.
 */
export const usePricedSlip = <Picked>(pick: (pricedSlip: PricedSlip) => Picked) => useSource(pricedSlipSource, pick);

/** Returns the message about a bet's stake, if it has an error. */
export const useStakeInputErrorMessage = (betId: string) => usePricedSlip(({ bets }) => bets[betId]?.stakeErrorMessage);

export const useSelectionCount = () => useSbkBetSlipStore(({ selectionOrder }) => selectionOrder.length);
export const useIsOptionSelected = (optionId: string) => useSbkBetSlipStore(({ options }) => optionId in options);
export const useIsOptionSuspended = (optionId: string) =>
  usePricedSlip(({ bets }) => bets[optionId]?.isSuspended ?? false);
/** Whether any option of the slip is suspended. */
export const useIsSuspendedOption = () =>
  usePricedSlip(({ bets }) => Object.values(bets).some(({ isSuspended }) => isSuspended));

export const useIsBetSlipSubmitting = () =>
  useSbkBetSlipStore(({ betSubmissionStatus }) => betSubmissionStatus === BetSubmissionStatus.Submitting);
export const useProducerStatus = () => useSbkBetSlipStore(({ producerStatus }) => producerStatus);

/** Returns the user's settings, and copies them to the slip, which needs to know what price changes to accept. */
export function useSyncSettingsToSlip() {
  const { data: settings } = useAuthUserSettings();
  useEffect(() => {
    if (settings) useSbkBetSlipStore.getState().actions.updateUserSettings(settings);
  }, [settings]);
  return settings;
}
