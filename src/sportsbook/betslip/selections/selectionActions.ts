import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import { generateSgpOddsId } from "../calculations";
import type { UpdateSgpOdds } from "../prices/sameGameActions";
import {
  type BetSlipEvent,
  type BetSlipMarket,
  type BetSlipOption,
  initialState,
  type SbkBetSlipState,
  type SelectionInput,
  type SlipAccess,
} from "../slip";
import { AddSelectionErrors, MAX_SELECTIONS } from "../vocabulary";
import { addSelection, removePlacedBets, removeSelection, toggleComboSelection } from "./selections";

/** `subject` is the added option, or all options that a featured bet has added. */
export type OnAddError = (error: AddSelectionErrors, subject?: string | string[]) => void;

/** A featured bet is added as a whole or not at all. Selections that are already on the slip count twice. */
export function exceedsMaxSelections(
  selectionOrder: readonly string[],
  inputs: readonly SelectionInput[],
  onError: OnAddError,
) {
  const isTooMuch = selectionOrder.length + inputs.length > MAX_SELECTIONS;
  if (isTooMuch) onError(AddSelectionErrors.MaxSelections);
  return isTooMuch;
}

const isNewTo =
  (selectionOrder: readonly string[]) =>
  ({ option }: SelectionInput) =>
    !selectionOrder.includes(option.id);

export const addMultipleSelections = (state: SbkBetSlipState, inputs: readonly SelectionInput[]) =>
  inputs.filter(isNewTo(state.selectionOrder)).reduce(addSelection, state);

/** Adds the featured bet's common odds for several selections of one event. */
export function addSgpOdds(
  sgpPrices: SbkBetSlipState["sgpPrices"],
  inputs: readonly SelectionInput[],
  oddsByEvent: Readonly<Record<string, number>>,
): SbkBetSlipState["sgpPrices"] {
  const prices = Object.entries(oddsByEvent).flatMap(([eventId, odds]) => {
    const ids = inputs.filter(({ event }) => event.id === eventId).map(({ option }) => option.id);
    return ids.length > 1 ? [[generateSgpOddsId(ids, eventId), { odds }]] : [];
  });
  return { ...sgpPrices, ...Object.fromEntries(prices) };
}

/** Reports the selections that the featured bet has added. */
export const handleConflictingSelectionsError = (
  inputs: readonly SelectionInput[],
  selectionOrderBefore: readonly string[],
  onError: OnAddError,
) =>
  onError(
    AddSelectionErrors.ConflictingSelections,
    inputs.filter(isNewTo(selectionOrderBefore)).map(({ option }) => option.id),
  );

type OddsByEvent = Readonly<Record<string, number>>;

export function selectionActions(
  { get, set, receive }: SlipAccess,
  updateSgpOdds: (options?: UpdateSgpOdds) => Promise<void>,
) {
  /** Adds a featured bet if there is room for it, and then updates same-game odds with the options in `refresh`. */
  function addFeaturedBet(
    inputs: SelectionInput[],
    onError: OnAddError,
    oddsByEvent: OddsByEvent,
    refresh: UpdateSgpOdds | null,
  ) {
    const before = get();
    if (exceedsMaxSelections(before.selectionOrder, inputs, onError)) return;
    set((state) => ({
      ...addMultipleSelections(state, inputs),
      sgpPrices: addSgpOdds(state.sgpPrices, inputs, oddsByEvent),
    }));
    GASbkEvents.addFeaturedBet(inputs, before.selectionOrder.length + inputs.length);
    if (!refresh) return;
    const added = inputs.map(({ option }) => option.id).filter((id) => !before.selections[id]);
    void updateSgpOdds({
      ...refresh,
      onConflictingError(selectionIds) {
        if (added.some((id) => selectionIds.includes(id)))
          handleConflictingSelectionsError(inputs, before.selectionOrder, onError);
      },
    });
  }

  function remove(ids: readonly string[]) {
    set((state) => ids.reduce(removeSelection, state));
    void updateSgpOdds();
  }

  function startOver(next: (state: SbkBetSlipState) => SbkBetSlipState) {
    clearTimeout(get().oddsChangeTimeout ?? undefined);
    receive(next);
  }

  return {
    addSelection(option: BetSlipOption, market: BetSlipMarket, event: BetSlipEvent, onError: OnAddError) {
      const { length } = get().selectionOrder;
      if (length >= MAX_SELECTIONS) return onError(AddSelectionErrors.MaxSelections);
      GASbkEvents.addSelection(market.id, option.id, length + 1);
      set((state) => addSelection(state, { option, market, event }));
      void updateSgpOdds({
        onConflictingError(selectionIds) {
          if (selectionIds.includes(option.id)) onError(AddSelectionErrors.ConflictingSelections, option.id);
        },
      });
    },
    /** Adds a featured bet with one selection in each of several events. */
    addComboFeaturedBet(inputs: SelectionInput[], onError: OnAddError) {
      const isEventKnown = inputs.some(({ event }) => get().eventOrder.includes(event.id));
      addFeaturedBet(inputs, onError, {}, isEventKnown ? {} : null);
    },
    /** Adds a featured bet with several selections of one event, which have common odds. */
    addSgpFeaturedBet: (inputs: SelectionInput[], oddsByEvent: OddsByEvent, onError: OnAddError) =>
      addFeaturedBet(inputs, onError, oddsByEvent, { updateEventId: inputs[0]?.event.id }),
    /** Adds a featured bet with selections of several events, at least one of them with several. */
    addSgpPlusFeaturedBet: (inputs: SelectionInput[], oddsByEvent: OddsByEvent, onError: OnAddError) =>
      addFeaturedBet(inputs, onError, oddsByEvent, {}),
    removeSelection: (id: string) => remove([id]),
    removeFeaturedBet: remove,
    removeClosedSelections: () =>
      receive((state) => state.closedSelections.map(({ option }) => option.id).reduce(removeSelection, state)),
    toggleComboSelectionStatus(id: string) {
      set((state) => toggleComboSelection(state, id));
      void updateSgpOdds();
    },
    toggleMultipleSelectionStatus(ids: readonly string[]) {
      set((state) => ids.reduce(toggleComboSelection, state));
      void updateSgpOdds();
    },
    /** Keeps the records of earlier placements, because the next slip may contain the same bets. */
    clearBetSlip: () =>
      startOver(({ submittedState, undecidedBets, stakeConstraints }) => ({
        ...initialState,
        submittedState,
        undecidedBets,
        stakeConstraints,
      })),
    forgetBetSlip: () => startOver(() => initialState),
    clearBetSlipKeepSelections: () => startOver(removePlacedBets),
    toggleKeepSelectionsInBetSlip: () =>
      set(({ keepSelectionsInBetSlip }) => ({ keepSelectionsInBetSlip: !keepSelectionsInBetSlip })),
  };
}
