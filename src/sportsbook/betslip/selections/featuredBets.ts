import { generateSgpOddsId } from "../calculations";
import type { SbkBetSlipState, SelectionInput } from "../slip";
import { AddSelectionErrors, MAX_SELECTIONS } from "../vocabulary";
import { addSelection } from "./selections";

/** The subject is the option that was added, or all that a featured bet has added. */
export type OnAddError = (error: AddSelectionErrors, subject?: string | string[]) => void;

/** A featured bet goes on the slip whole or not at all. Selections that are already there count too. */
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

/** Takes over what a featured bet promises for several selections of one event. */
export function addSgpOdds(
  sgpPrices: SbkBetSlipState["sgpPrices"],
  inputs: readonly SelectionInput[],
  oddsByEvent: Readonly<Record<string, number>>,
): SbkBetSlipState["sgpPrices"] {
  const promised = Object.entries(oddsByEvent).flatMap(([eventId, odds]) => {
    const ids = inputs.filter(({ event }) => event.id === eventId).map(({ option }) => option.id);
    return ids.length > 1 ? [[generateSgpOddsId(ids, eventId), { odds }]] : [];
  });
  return { ...sgpPrices, ...Object.fromEntries(promised) };
}

/** Tells which selections the featured bet has brought. */
export const handleConflictingSelectionsError = (
  inputs: readonly SelectionInput[],
  selectionOrderBefore: readonly string[],
  onError: OnAddError,
) =>
  onError(
    AddSelectionErrors.ConflictingSelections,
    inputs.filter(isNewTo(selectionOrderBefore)).map(({ option }) => option.id),
  );
