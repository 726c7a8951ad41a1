import { textForCode } from "../../foundation/texts/texts";
import { getSportKey } from "../../sports/live/periods";
import type { SbkEvent } from "../../sports/sportsbook/events";

/** The tabs of an event's page, one for each category of its markets. */
export function describeMarketTabs({ sport, market_categories: categories }: SbkEvent) {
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
