import { useMemo } from "react";
import { useShallow } from "zustand/react/shallow";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { useMarketCacheStore } from "./marketCache";
import { isPublished } from "./marketSelectors";
import type { SbkMarket } from "./records";

function groupByEvent(markets: SbkMarket[]) {
  const groups: Record<string, SbkMarket[]> = {};
  for (const market of markets) {
    const group = groups[market.event_id] ?? [];
    groups[market.event_id] = group;
    group.push(market);
  }
  return groups;
}

/** The events in which any of these markets is offered now, and all of them by their event. */
export function useOfferedEvents(listed: SbkEvent[], markets: SbkMarket[], limit?: number) {
  const eventMarkets = useMemo(() => groupByEvent(markets), [markets]);
  // Events come and go as their markets are published and withdrawn.
  const events = useMarketCacheStore(
    useShallow((cache) =>
      listed.filter(({ id }) => eventMarkets[id]?.some((market) => isPublished(market, cache))).slice(0, limit),
    ),
  );
  return { events, eventMarkets };
}
