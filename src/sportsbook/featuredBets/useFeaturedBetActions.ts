import { useShallow } from "zustand/react/shallow";
import { useStableSelector } from "../../foundation/stores/storeUpdates";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { generateSgpOddsId, isOptionSuspended, multiplyOdds } from "../betslip/calculations";
import type { PlacedBetEvent, PlacedBetSelection } from "../betslip/placedBets";
import { readPrices } from "../betslip/price";
import type { SbkBetSlipState, SelectionInput } from "../betslip/slip";
import { toSelectionInput, useAddSelectionErrors } from "../betslip/useSelectionActions";
import { useMarketCacheStore } from "../markets/marketCache";
import { isPublished } from "../markets/marketSelectors";
import { type FeaturedBet, getLegs } from "./featuredBets";

type MarketCache = ReturnType<typeof useMarketCacheStore.getState>;

/** Returns the leg with its live price and state, or the same object if nothing has changed. */
function getLiveLeg(leg: PlacedBetSelection, cache: MarketCache): PlacedBetSelection {
  const live = cache.options.get(leg.option.id);
  const odds = live?.odds || leg.odds;
  const status = live?.status ?? leg.option.status;
  const published = isPublished(leg.market, cache);
  const isSame = odds === leg.odds && status === leg.option.status && published === leg.market.published;
  return isSame ? leg : { ...leg, odds, option: { ...leg.option, status }, market: { ...leg.market, published } };
}

/** The common odds of several selections in one event, by event id. */
type SgpOdds = Record<string, number>;

/** Returns the whole bet's odds for new prices. If some are unknown, the bet keeps its own odds. */
function getTotalOdds(events: readonly PlacedBetEvent[], sgpOdds: SgpOdds, { total_odds }: FeaturedBet["odds"]) {
  const odds = events.map(({ id, selections: [first, ...others] }) => (others.length ? sgpOdds[id] : first?.odds) ?? 0);
  return multiplyOdds(odds) || total_odds;
}

/** Returns the bet with live prices and states, or the same object if nothing has changed. */
function getLiveBet(bet: FeaturedBet, cache: MarketCache): FeaturedBet {
  const events = bet.events.map((event) => ({
    ...event,
    selections: event.selections.map((leg) => getLiveLeg(leg, cache)),
  }));
  const fetchedLegs = getLegs(bet);
  const liveLegs = getLegs({ events });
  if (liveLegs.every((leg, index) => leg === fetchedLegs[index])) return bet;
  const haveOddsChanged = liveLegs.some(({ odds }, index) => odds !== fetchedLegs[index]?.odds);
  const { sgp_odds = {} } = bet.odds;
  const total_odds = haveOddsChanged ? getTotalOdds(events, sgp_odds, bet.odds) : bet.odds.total_odds;
  return { ...bet, events, odds: { sgp_odds, total_odds } };
}

export const useLiveBet = (bet: FeaturedBet) =>
  useMarketCacheStore(useStableSelector((cache) => getLiveBet(bet, cache)));

/**
 * Returns the bet's selections in the form that the slip takes. The service doesn't send `is_sgp_enabled` with featured bets, and
 * without it the slip wouldn't combine several selections of one game.
 */
export const getSelectionParamFromFeaturedBet = ({ events }: FeaturedBet): SelectionInput[] =>
  events.flatMap(({ selections, ...event }) =>
    selections.map((selection) => toSelectionInput({ ...selection, event: { ...event, is_sgp_enabled: true } })),
  );

export function useFeaturedBetActions() {
  const onError = useAddSelectionErrors();
  const { actions } = useSbkBetSlipStore.getState();

  function addFeaturedBet(bet: FeaturedBet) {
    const selections = getSelectionParamFromFeaturedBet(bet);
    const sgpOdds = bet.odds.sgp_odds ?? {};
    const [first] = selections;
    if (bet.bet_type === "SINGLE" && first) actions.addSelection(first.option, first.market, first.event, onError);
    if (bet.bet_type === "COMBO") actions.addComboFeaturedBet(selections, onError);
    if (bet.bet_type === "SGP") actions.addSgpFeaturedBet(selections, sgpOdds, onError);
    if (bet.bet_type === "SGP+") actions.addSgpPlusFeaturedBet(selections, sgpOdds, onError);
  }
  return { addFeaturedBet, removeFeaturedBet: actions.removeFeaturedBet };
}

/** Returns the bet's odds with the slip's prices for several selections of one event, which are newer than the bet's own. */
function getOddsOnSlip({ events, odds }: FeaturedBet, slip: SbkBetSlipState) {
  const slipPrices = readPrices(slip).sgpOdds;
  const newerOdds: SgpOdds = {};
  for (const { id, selections } of events) {
    const optionIds = selections.map(({ option }) => option.id);
    const price = slipPrices[generateSgpOddsId(optionIds, id)];
    if (price) newerOdds[id] = price;
  }
  if (Object.keys(newerOdds).length === 0) return odds.total_odds;
  return getTotalOdds(events, { ...odds.sgp_odds, ...newerOdds }, odds);
}

export const useSelectionInfo = (bet: FeaturedBet) =>
  useSbkBetSlipStore(
    useShallow((slip) => {
      const legs = getLegs(bet);
      const isSuspended = legs.some(({ option, market }) =>
        isOptionSuspended(option.status, slip.producerStatus, market.published),
      );
      // A suspended bet's button is disabled, so it doesn't show whether the bet is on the slip. There, the user can still remove it.
      const isAlreadySelected = !isSuspended && legs.every(({ option }) => option.id in slip.options);
      return {
        isSuspended,
        isAlreadySelected,
        odds: isAlreadySelected ? getOddsOnSlip(bet, slip) : bet.odds.total_odds,
      };
    }),
  );
