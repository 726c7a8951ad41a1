import type { News } from "../../../device/presses/news";
import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import {
  addMultipleSelections,
  addSgpOdds,
  exceedsMaxSelections,
  handleConflictingSelectionsError,
  type OnAddError,
} from "../changes/featuredBets";
import { addSelection, keepSelections, removeSelection, toggleComboSelection } from "../changes/selections";
import {
  type BetSlipEvent,
  type BetSlipMarket,
  type BetSlipOption,
  initialState,
  type SbkBetSlipState,
  type SelectionInput,
} from "../slip";
import { AddSelectionErrors, MAX_SELECTIONS } from "../vocabulary";
import type { UpdateSgpOdds } from "./sameGameOdds";
import type { SlipAccess } from "./slipAccess";

type OddsByEvent = Readonly<Record<string, number>>;

export function selectionActions(
  { get, set }: SlipAccess,
  updateSgpOdds: (options?: UpdateSgpOdds) => Promise<void>,
  news: News,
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
      sgpOdds: addSgpOdds(state.sgpOdds, inputs, oddsByEvent),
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
    return updateSgpOdds();
  }

  function startOver(next: (state: SbkBetSlipState) => SbkBetSlipState) {
    clearTimeout(get().oddsChangeTimeout ?? undefined);
    set(next);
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
      addFeaturedBet(inputs, onError, oddsByEvent, {
        updateEventId: inputs[0]?.event.id,
        shouldHandleOddsChangeFlow: true,
      }),
    /** Selections of several events, some of which have several. */
    addSgpPlusFeaturedBet: (inputs: SelectionInput[], oddsByEvent: OddsByEvent, onError: OnAddError) =>
      addFeaturedBet(inputs, onError, oddsByEvent, { shouldHandleOddsChangeFlow: true }),
    removeSelection: (id: string) => void remove([id]),
    removeFeaturedBet: (ids: readonly string[]) => void remove(ids),
    removeClosedSelections() {
      void remove(get().closedSelections.map(({ option }) => option.id)).then(news.come);
      news.come();
    },
    toggleComboSelectionStatus(id: string) {
      set((state) => toggleComboSelection(state, id));
      void updateSgpOdds();
    },
    toggleMultipleSelectionStatus(ids: readonly string[]) {
      set((state) => ids.reduce(toggleComboSelection, state));
      void updateSgpOdds();
    },
    /** The last placement stays known: what is placed next may hold some of its bets, and nobody may know yet how it ended. */
    clearBetSlip: () => startOver(({ submittedState }) => ({ ...initialState, submittedState })),
    forgetBetSlip: () => startOver(() => initialState),
    /** After a placement: the selections stay without their stakes if the user wants to keep them. */
    clearBetSlipKeepSelections: () =>
      startOver((state) => (state.keepSelectionsInBetSlip ? keepSelections(state) : initialState)),
    toggleKeepSelectionsInBetSlip: () =>
      set(({ keepSelectionsInBetSlip }) => ({ keepSelectionsInBetSlip: !keepSelectionsInBetSlip })),
  };
}
