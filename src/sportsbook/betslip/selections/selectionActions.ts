import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import type { UpdateSgpOdds } from "../prices/sameGameActions";
import {
  type BetSlipEvent,
  type BetSlipMarket,
  type BetSlipOption,
  initialState,
  type SbkBetSlipState,
  type SelectionInput,
} from "../slip";
import type { SlipAccess } from "../slipAccess";
import { AddSelectionErrors, MAX_SELECTIONS } from "../vocabulary";
import {
  addMultipleSelections,
  addSgpOdds,
  exceedsMaxSelections,
  handleConflictingSelectionsError,
  type OnAddError,
} from "./featuredBets";
import { addSelection, leavePlacedBets, removeSelection, toggleComboSelection } from "./selections";

type OddsByEvent = Readonly<Record<string, number>>;

export function selectionActions(
  { get, set, receive }: SlipAccess,
  updateSgpOdds: (options?: UpdateSgpOdds) => Promise<void>,
) {
  /** Adds a featured bet, unless it doesn't fit. Then the odds of the events that `refresh` asks for are read again. */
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

  /** Those that stay of an event have another price together. */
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
    /** Selections of several events. */
    addComboFeaturedBet(inputs: SelectionInput[], onError: OnAddError) {
      const isEventKnown = inputs.some(({ event }) => get().eventOrder.includes(event.id));
      addFeaturedBet(inputs, onError, {}, isEventKnown ? {} : null);
    },
    /** Selections of one event, with what they pay together. */
    addSgpFeaturedBet: (inputs: SelectionInput[], oddsByEvent: OddsByEvent, onError: OnAddError) =>
      addFeaturedBet(inputs, onError, oddsByEvent, { updateEventId: inputs[0]?.event.id }),
    /** Selections of several events, some of which have several. */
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
    /** What may have been placed stays known: the next slip may hold some of it. */
    clearBetSlip: () =>
      startOver(({ submittedState, undecidedBets, stakeConstraints }) => ({
        ...initialState,
        submittedState,
        undecidedBets,
        stakeConstraints,
      })),
    forgetBetSlip: () => startOver(() => initialState),
    clearBetSlipKeepSelections: () => startOver(leavePlacedBets),
    toggleKeepSelectionsInBetSlip: () =>
      set(({ keepSelectionsInBetSlip }) => ({ keepSelectionsInBetSlip: !keepSelectionsInBetSlip })),
  };
}
