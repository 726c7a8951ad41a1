import { useSbkBetSlipStore } from "./betSlipStore";
import { getOffer, type Offer } from "./offer";
import { BetSubmissionStatus } from "./vocabulary";

// Each redraws its component when its one value changes, however often prices move.

/** A value of what the slip offers: `useOffer(({ combo }) => combo.odds)`. One that is built anew each time needs `useShallow`. */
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
