import { useEffect } from "react";
import { useAuthUserSettings } from "../../session/account/userSettings";
import { useSbkBetSlipStore } from "./betSlipStore";
import { getOffer } from "./offer";
import type { Offer } from "./offerTypes";
import { BetSubmissionStatus } from "./vocabulary";

/** Selects a value of the slip's offer: `useOffer(({ combo }) => combo.odds)`. New arrays and objects need `useShallow` or `useStableSelector`. */
export const useOffer = <Picked>(pick: (offer: Offer) => Picked) =>
  useSbkBetSlipStore((state) => pick(getOffer(state)));

export const useSelectionCount = () => useSbkBetSlipStore(({ selectionOrder }) => selectionOrder.length);
export const useIsOptionSelected = (optionId: string) => useSbkBetSlipStore(({ options }) => optionId in options);
export const useIsOptionSuspended = (optionId: string) => useOffer(({ bets }) => bets[optionId]?.isSuspended ?? false);
/** Whether any option of the slip is suspended. */
export const useIsSuspendedOption = () =>
  useOffer(({ bets }) => Object.values(bets).some(({ isSuspended }) => isSuspended));

export const useIsBetSlipSubmitting = () =>
  useSbkBetSlipStore(({ betSubmissionStatus }) => betSubmissionStatus === BetSubmissionStatus.Submitting);
export const useProducerStatus = () => useSbkBetSlipStore(({ producerStatus }) => producerStatus);

/** Copies the user's settings to the slip, which needs to know what price changes to accept. */
export function useSyncUserSettings() {
  const { data: settings } = useAuthUserSettings();
  useEffect(() => {
    if (settings) useSbkBetSlipStore.getState().actions.updateUserSettings(settings);
  }, [settings]);
  return settings;
}
