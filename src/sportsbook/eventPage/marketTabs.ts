import { textForCode } from "../../foundation/texts/texts";
import { getSportKey } from "../../sports/live/periods";
import type { SbkMarketCategory } from "../../sports/sportsbook/events";

type Offer = { sport: { name: string }; market_categories: SbkMarketCategory[] };

/** The tabs of an event's or a league's page, one for each category of its markets. */
export function describeMarketTabs({ sport, market_categories: categories }: Offer) {
  const sportKey = getSportKey(sport);
  return categories.map(({ id, type }, place) => {
    const isFirstOfType = categories.findIndex((other) => other.type === type) === place;
    return {
      id,
      type,
      /** Unique within the page. */
      key: type && isFirstOfType ? type : `${type}${place}`,
      title: textForCode([`market_categories:${sportKey}.${type}`, `market_categories:${type}`]),
    };
  });
}
