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
import {
  addSelection,
  removeClosedSelections,
  removePlacedBets,
  removeSelection,
  toggleComboSelection,
} from "./selections";

/** `addedIds` is the id of the added option, or a list of those that a featured bet has added. */
export type OnAddError = (error: AddSelectionErrors, addedIds?: string | string[]) => void;

/**
 * Returns whether the slip has no room for a featured bet, and reports it. The bet is added as a whole or not at all. All its
 * selections count, also those that are already on the slip, so it may be rejected although the new ones would fit.
 */
export function exceedsMaxSelections(
  selectionOrder: readonly string[],
  inputs: readonly SelectionInput[],
  onError: OnAddError,
) {
  const isTooMany = selectionOrder.length + inputs.length > MAX_SELECTIONS;
  if (isTooMany) onError(AddSelectionErrors.MaxSelections);
  return isTooMany;
}

/** Leaves out selections that are already on the slip. */
const findNewInputs = (inputs: readonly SelectionInput[], selectionOrder: readonly string[]) =>
  inputs.filter(({ option }) => !selectionOrder.includes(option.id));

/** Returns the ids of the selections that weren't on the slip before. */
const getAddedIds = (inputs: readonly SelectionInput[], selectionOrderBefore: readonly string[]) =>
  findNewInputs(inputs, selectionOrderBefore).map(({ option }) => option.id);

export const addMultipleSelections = (state: SbkBetSlipState, inputs: readonly SelectionInput[]) =>
  findNewInputs(inputs, state.selectionOrder).reduce(addSelection, state);

type OddsByEvent = Readonly<Record<string, number>>;

/** Adds a featured bet's own odds for events with several selections. */
export function addSgpOdds(
  sgpPrices: SbkBetSlipState["sgpPrices"],
  inputs: readonly SelectionInput[],
  oddsByEvent: OddsByEvent,
): SbkBetSlipState["sgpPrices"] {
  const prices = Object.entries(oddsByEvent).flatMap(([eventId, odds]) => {
    const ids = inputs.filter(({ event }) => event.id === eventId).map(({ option }) => option.id);
    return ids.length > 1 ? [[generateSgpOddsId(ids, eventId), { odds }]] : [];
  });
  return { ...sgpPrices, ...Object.fromEntries(prices) };
}

/** Reports a conflict, with the selections that the featured bet has added. */
export const handleConflictingSelectionsError = (
  inputs: readonly SelectionInput[],
  selectionOrderBefore: readonly string[],
  onError: OnAddError,
) => onError(AddSelectionErrors.ConflictingSelections, getAddedIds(inputs, selectionOrderBefore));

type SameGameOptions = {
  /** The featured bet's own odds for events with several selections. */
  oddsByEvent?: OddsByEvent;
  /** Whether the slip's same-game odds may have changed. */
  needsUpdate?: boolean;
  /** Only updates the odds of this event. */
  updateEventId?: string;
};

export function selectionActions(
  { get, set, setAndPausePresses }: SlipAccess,
  updateSgpOdds: (options?: UpdateSgpOdds) => Promise<void>,
) {
  /** Adds a featured bet if there is room for it. Then updates the same-game odds. */
  function addFeaturedBet(
    inputs: SelectionInput[],
    onError: OnAddError,
    { oddsByEvent = {}, needsUpdate = true, updateEventId }: SameGameOptions,
  ) {
    const before = get();
    if (exceedsMaxSelections(before.selectionOrder, inputs, onError)) return;
    set((state) => ({
      ...addMultipleSelections(state, inputs),
      sgpPrices: addSgpOdds(state.sgpPrices, inputs, oddsByEvent),
    }));
    GASbkEvents.addFeaturedBet(inputs, before.selectionOrder.length + inputs.length);
    if (!needsUpdate) return;
    const addedIds = getAddedIds(inputs, before.selectionOrder);
    void updateSgpOdds({
      updateEventId,
      onConflictingError(selectionIds) {
        if (addedIds.some((id) => selectionIds.includes(id)))
          handleConflictingSelectionsError(inputs, before.selectionOrder, onError);
      },
    });
  }

  function removeAll(ids: readonly string[]) {
    set((state) => ids.reduce(removeSelection, state));
    void updateSgpOdds();
  }

  function resetSlip(getNextState: (state: SbkBetSlipState) => SbkBetSlipState) {
    clearTimeout(get().oddsChangeTimeout ?? undefined);
    // The slip may still contain bets, and its button then places others than before.
    setAndPausePresses(getNextState);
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
      const sharesEventWithSlip = inputs.some(({ event }) => get().eventOrder.includes(event.id));
      addFeaturedBet(inputs, onError, { needsUpdate: sharesEventWithSlip });
    },
    /** Adds a featured bet with several selections of one event, which have common odds. */
    addSgpFeaturedBet: (inputs: SelectionInput[], oddsByEvent: OddsByEvent, onError: OnAddError) =>
      addFeaturedBet(inputs, onError, { oddsByEvent, updateEventId: inputs[0]?.event.id }),
    /** Adds a featured bet with selections of several events, at least one of them with several. */
    addSgpPlusFeaturedBet: (inputs: SelectionInput[], oddsByEvent: OddsByEvent, onError: OnAddError) =>
      addFeaturedBet(inputs, onError, { oddsByEvent }),
    removeSelection: (id: string) => removeAll([id]),
    removeFeaturedBet: removeAll,
    removeClosedSelections: () => setAndPausePresses(removeClosedSelections),
    toggleComboSelectionStatus(id: string) {
      set((state) => toggleComboSelection(state, id));
      void updateSgpOdds();
    },
    toggleMultipleSelectionStatus(ids: readonly string[]) {
      set((state) => ids.reduce(toggleComboSelection, state));
      void updateSgpOdds();
    },
    /** Remembers earlier placements, because the next slip may contain the same bets. */
    clearBetSlip: () =>
      resetSlip(({ submittedState, undecidedBets }) => ({ ...initialState, submittedState, undecidedBets })),
    /** Forgets earlier placements, too. */
    forgetBetSlip: () => resetSlip(() => initialState),
    clearBetSlipKeepSelections: () => resetSlip(removePlacedBets),
    toggleKeepSelectionsInBetSlip: () =>
      set(({ keepSelectionsInBetSlip }) => ({ keepSelectionsInBetSlip: !keepSelectionsInBetSlip })),
  };
}
