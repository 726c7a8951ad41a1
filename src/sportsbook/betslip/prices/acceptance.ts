import { runStoreUpdate } from "../../../foundation/effects/storeUpdates";
import { getOffer } from "../offer";
import { isAccepted, isChanged, readableOdds } from "../price";
import type { Price, SbkBetSlipState } from "../slip";
import type { SlipAccess } from "../slipAccess";

type State = SbkBetSlipState;

/** So many milliseconds a change is marked before the user's settings accept it. */
const SHOWN = 2000;

/** Agrees to the odds that are found for a price, if any. */
const agreeTo = <Priced extends Price>(
  prices: Readonly<Record<string, Priced>>,
  findOdds: (price: Price) => number | undefined,
) =>
  Object.fromEntries(
    Object.entries(prices).map(([key, price]) => [key, { ...price, agreedOdds: findOdds(price) ?? price.agreedOdds }]),
  );

/** The user agrees to what could be read. A combination has no odds to read until all its prices are there. */
export function acceptShown(state: State): Partial<State> {
  const { options, sgpPrices } = state;
  const { isOpen, legs, groups } = getOffer(state).combo;
  const keys = legs.map(({ selection }) => groups.get(selection.eventId)?.key ?? "");
  const isComboShown = isOpen && keys.every((key) => readableOdds(options[key] ?? sgpPrices[key]));
  return {
    options: agreeTo(options, readableOdds),
    sgpPrices: isComboShown ? agreeTo(sgpPrices, readableOdds) : sgpPrices,
  };
}

function acceptBySettings(state: State): Partial<State> {
  const findOdds = (price: Price) => (isChanged(price) && isAccepted(price, state) ? price.odds : undefined);
  return { options: agreeTo(state.options, findOdds), sgpPrices: agreeTo(state.sgpPrices, findOdds) };
}

/** Starts the time anew after which the user's settings accept pending changes. Without any it starts nothing. */
export function markChanges({ get, set }: SlipAccess) {
  const { options, sgpPrices, oddsChangeTimeout } = get();
  if (![options, sgpPrices].some((prices) => Object.values<Price>(prices).some(isChanged))) return;
  clearTimeout(oddsChangeTimeout ?? undefined);
  set({ oddsChangeTimeout: setTimeout(() => runStoreUpdate(() => void set(acceptBySettings)), SHOWN) });
}
