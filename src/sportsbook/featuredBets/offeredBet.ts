import { useEqual } from "../../foundation/effects/storeUpdates";
import { roundToTwoDecimals } from "../betslip/calculations";
import type { PlacedBetEvent, PlacedBetSelection } from "../betslip/placedBets";
import { useMarketCacheStore } from "../markets/marketCache";
import { isPublished } from "../markets/marketSelectors";
import { type FeaturedBet, legsOf } from "./featuredBets";

type MarketCache = ReturnType<typeof useMarketCacheStore.getState>;

function offeredLeg(leg: PlacedBetSelection, cache: MarketCache): PlacedBetSelection {
  const { odds = leg.odds, status = leg.option.status } = cache.options.get(leg.option.id) ?? {};
  const published = isPublished(leg.market, cache);
  const isSame = odds === leg.odds && status === leg.option.status && published === leg.market.published;
  return isSame ? leg : { ...leg, odds, option: { ...leg.option, status }, market: { ...leg.market, published } };
}

type SgpOdds = Record<string, number>;

/** What the bet pays. Several selections of one event have a price together. */
export function totalOddsOf(events: readonly PlacedBetEvent[], sgpOdds: SgpOdds) {
  const priceOf = ({ id, selections: [first, ...others] }: PlacedBetEvent) =>
    (others.length ? sgpOdds[id] : first?.odds) ?? 1;
  return roundToTwoDecimals(events.map(priceOf).reduce((product, odds) => product * odds, 1));
}

/** The bet as its options are offered now. It is the same one as long as they are as they were read. */
function offeredBet(bet: FeaturedBet, cache: MarketCache): FeaturedBet {
  const events = bet.events.map((event) => ({
    ...event,
    selections: event.selections.map((leg) => offeredLeg(leg, cache)),
  }));
  const before = legsOf(bet);
  const now = legsOf({ events });
  if (now.every((leg, index) => leg === before[index])) return bet;
  const hasMoved = now.some(({ odds }, index) => odds !== before[index]?.odds);
  const { total_odds, sgp_odds = {} } = bet.odds;
  return { ...bet, events, odds: { sgp_odds, total_odds: hasMoved ? totalOddsOf(events, sgp_odds) : total_odds } };
}

/** The bet at the prices that all pages have. */
export const useOfferedBet = (bet: FeaturedBet) => useMarketCacheStore(useEqual((cache) => offeredBet(bet, cache)));
