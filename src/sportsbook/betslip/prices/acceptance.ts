import { runStoreUpdate } from "../../../foundation/stores/storeUpdates";
import { isAccepted, isChanged, readableOdds } from "../price";
import { getPricedSlip } from "../pricedSlip";
import type { Price, SbkBetSlipState, SlipAccess } from "../slip";

type State = SbkBetSlipState;

/** How long a price change is marked before the user's settings accept it, in ms. */
const AUTO_ACCEPT_DELAY = 2000;

/** Sets the agreed odds of each price to the result of `findOdds`, if there is one. */
const agreeTo = <Priced extends Price>(
  prices: Readonly<Record<string, Priced>>,
  findOdds: (price: Price) => number | undefined,
) =>
  Object.fromEntries(
    Object.entries(prices).map(([key, price]) => [key, { ...price, agreedOdds: findOdds(price) ?? price.agreedOdds }]),
  );

/** Accepts all odds that the user has had time to read. A combination shows none until all its prices are known. */
export function acceptReadableOdds(state: State): Partial<State> {
  const { options, sgpPrices } = state;
  const { isOpen, legs, groups } = getPricedSlip(state).combo;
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

/** If prices have changed, restarts the delay after which the user's settings accept them. */
export function scheduleAutoAccept({ get, set }: SlipAccess) {
  const { options, sgpPrices, oddsChangeTimeout } = get();
  if (![options, sgpPrices].some((prices) => Object.values<Price>(prices).some(isChanged))) return;
  clearTimeout(oddsChangeTimeout ?? undefined);
  set({ oddsChangeTimeout: setTimeout(() => runStoreUpdate(() => void set(acceptBySettings)), AUTO_ACCEPT_DELAY) });
}
