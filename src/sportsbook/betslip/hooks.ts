import { useSbkBetSlipStore } from "./betSlipStore";
import { getComboSelections, isOptionSuspended } from "./calculations";
import {
  comboOddsSelector,
  eventSelector,
  isOddsKivoBucksSelector,
  previousComboOddsSelector,
  selectionCountSelector,
  selectionSelector,
} from "./selectors";
import type { SbkBetSlipState } from "./slip";
import { BetSubmissionStatus } from "./vocabulary";

// Each redraws its component when its one value changes, however often prices move.

export const useSelectionCount = () => useSbkBetSlipStore(selectionCountSelector);
/** Of the selections in the combination. */
export const useActiveSelectionCount = () => useSbkBetSlipStore((state) => getComboSelections(state).length);
/** The event as the slip holds it. */
export const useEvent = (eventId: string) => useSbkBetSlipStore(eventSelector(eventId));
export const useSelection = (selectionId: string) => useSbkBetSlipStore(selectionSelector(selectionId));
export const useIsOptionSelected = (optionId: string) => useSbkBetSlipStore(({ options }) => optionId in options);

export const useComboOdds = () => useSbkBetSlipStore(comboOddsSelector);
/** The combination's odds before the changes that the user hasn't accepted yet. */
export const usePreviousComboOdds = () => useSbkBetSlipStore(previousComboOddsSelector);
export const useIsOddsKivoBucks = (betId: string) => useSbkBetSlipStore(isOddsKivoBucksSelector(betId));

export const useIsBetSlipSubmitting = () =>
  useSbkBetSlipStore(({ betSubmissionStatus }) => betSubmissionStatus === BetSubmissionStatus.Submitting);
export const useProducerStatus = () => useSbkBetSlipStore(({ producerStatus }) => producerStatus);

const isSuspended =
  (optionId: string) =>
  ({ options, markets, producerStatus }: SbkBetSlipState) => {
    const option = options[optionId];
    return !!option && isOptionSuspended(option.status, producerStatus, !!markets[option.marketId]?.published);
  };

export const useIsOptionSuspended = (optionId: string) => useSbkBetSlipStore(isSuspended(optionId));
/** Whether any option of the slip is suspended. */
export const useIsSuspendedOption = () =>
  useSbkBetSlipStore((state) => state.selectionOrder.some((id) => isSuspended(id)(state)));
