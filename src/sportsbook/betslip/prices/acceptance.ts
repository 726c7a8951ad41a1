import { runStoreUpdate } from "../../../foundation/stores/storeUpdates";
import { doSettingsAccept, getReadableOdds, isChanged } from "../price";
import { getPricedSlip } from "../pricedSlip";
import type { Price, SbkBetSlipState, SlipAccess } from "../slip";

type State = SbkBetSlipState;

/** How long the slip marks changed odds before the user's settings accept them, in ms. */
const AUTO_ACCEPT_DELAY = 2000;

/** Changes the agreed odds of each price to those that `getAccepted` returns, if there are any. */
const acceptOdds = <Priced extends Price>(
  prices: Readonly<Record<string, Priced>>,
  getAccepted: (price: Price) => number | undefined,
) =>
  Object.fromEntries(
    Object.entries(prices).map(([key, price]) => [
      key,
      { ...price, agreedOdds: getAccepted(price) ?? price.agreedOdds },
    ]),
  );

/**
 * Accepts all odds that the user has had time to read. A combination is open, and shows its odds, only once those of all legs are
 * known. Until then the user can't have read any common odds.
 */
export function acceptReadableOdds(state: State): Partial<State> {
  const { options, sgpPrices } = state;
  const { isOpen, groups } = getPricedSlip(state).combo;
  const combinedGroups = [...groups.values()].filter(({ isConflicting }) => !isConflicting);
  const areComboOddsShown =
    isOpen &&
    // An event with one leg has the price of its option, one with several has a same-game price.
    combinedGroups.every(({ priceKey }) => getReadableOdds(options[priceKey] ?? sgpPrices[priceKey]));
  return {
    options: acceptOdds(options, getReadableOdds),
    sgpPrices: areComboOddsShown ? acceptOdds(sgpPrices, getReadableOdds) : sgpPrices,
  };
}

function acceptBySettings(state: State): Partial<State> {
  const getAccepted = (price: Price) => (isChanged(price) && doSettingsAccept(price, state) ? price.odds : undefined);
  return { options: acceptOdds(state.options, getAccepted), sgpPrices: acceptOdds(state.sgpPrices, getAccepted) };
}

/** If there are changed odds, starts the delay again after which the user's settings accept them. */
export function scheduleAutoAccept({ get, set }: SlipAccess) {
  const { options, sgpPrices, oddsChangeTimeout } = get();
  const prices: Price[] = [...Object.values(options), ...Object.values(sgpPrices)];
  if (!prices.some(isChanged)) return;
  clearTimeout(oddsChangeTimeout ?? undefined);
  const accept = () => runStoreUpdate(() => void set(acceptBySettings));
  set({ oddsChangeTimeout: setTimeout(accept, AUTO_ACCEPT_DELAY) });
}
