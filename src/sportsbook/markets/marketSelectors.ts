import { useNavigation } from "@react-navigation/native";
import { useEffect, useMemo, useRef } from "react";
import { useShallow } from "zustand/react/shallow";
import { appState } from "../../device/appState/appState";
import { useIsNativeSportsbook } from "../../session/state/activeProduct";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { useMarketCacheStore } from "./marketCache";
import type { SbkMarket, SbkMarketGroup } from "./records";

type MarketCache = ReturnType<typeof useMarketCacheStore.getState>;
type Publishable = Pick<SbkMarket, "id" | "published">;

/** How many markets of a list are open at first. */
export const INITIAL_EXPAND_ACCORDION_COUNT = 3;

/** Whether a market is offered now, by its live state or else by the fetched record. */
export const isPublished = ({ id, published }: Publishable, { markets }: Pick<MarketCache, "markets">) =>
  markets.get(id)?.published ?? published;

const hasPublished = ({ markets = [] }: SbkMarketGroup, cache: MarketCache) =>
  markets.some((market) => isPublished(market, cache));

// Use the fetched record's value if these return undefined, or odds of 0.
export const useOptionOdds = (optionId: string) => useMarketCacheStore(({ options }) => options.get(optionId)?.odds);
export const useOptionStatus = (optionId: string) =>
  useMarketCacheStore(({ options }) => options.get(optionId)?.status);

/** The odds for one side's win: the live price, or else the event's. */
export const useWinnerOdds = (event: SbkEvent, side: "home" | "away") =>
  useMarketCacheStore(({ winnerMarkets, options }) => options.get(winnerMarkets.get(event.id)?.[side] ?? "")?.odds) ||
  event[`${side}_team_winner_odds`];
export const useWinnerMarketIds = (events: SbkEvent[]) =>
  useMarketCacheStore(
    useShallow(({ winnerMarkets }) => events.flatMap(({ id }) => winnerMarkets.get(id)?.marketId ?? [])),
  );
/** Returns "up" or "down" if the option's price has changed in the last two seconds. */
export const useOptionMove = (optionId: string) => useMarketCacheStore(({ moves }) => moves.get(optionId));
export const useMarketStatus = (marketId: string) =>
  useMarketCacheStore(({ markets }) => markets.get(marketId)?.status);

export const useIsMarketPublished = (market: Publishable) => useMarketCacheStore((cache) => isPublished(market, cache));

export const usePublishedMarkets = (markets: SbkMarket[]) =>
  useMarketCacheStore(useShallow((cache) => markets.filter((market) => isPublished(market, cache))));

export const useHasPublishedMarkets = (groups: SbkMarketGroup[]) =>
  useMarketCacheStore((cache) => groups.some((group) => hasPublished(group, cache)));

export const usePublishedGroups = (groups: SbkMarketGroup[]) =>
  useMarketCacheStore(useShallow((cache) => groups.filter((group) => hasPublished(group, cache))));

/** Clears all live prices when the app goes to the background, where no updates arrive. Use it once, near the root. */
export function useClearMarketCache() {
  const isNativeSportsbook = useIsNativeSportsbook();
  useEffect(() => {
    if (!isNativeSportsbook) return;
    return appState.onChange((state) => {
      if (state === "background") useMarketCacheStore.getState().actions.clear();
    });
  }, [isNativeSportsbook]);
}

/**
 * Refetches markets when a listed game or type of market has lost its last offered one, so that `offeredCount` falls. The service may already
 * offer another line, and new markets aren't pushed. Covered screens and other tabs are refetched when the user returns to them.
 */
export function useFetchOnWithdrawal(markets: object, offeredCount: number, refetch: () => unknown) {
  const { isFocused } = useNavigation();
  const previous = useRef({ markets, offeredCount });
  useEffect(() => {
    const isWithdrawal = markets === previous.current.markets && offeredCount < previous.current.offeredCount;
    previous.current = { markets, offeredCount };
    if (isWithdrawal && isFocused() && appState.get() === "active") refetch();
  }, [markets, offeredCount, refetch, isFocused]);
}

function groupByEvent(markets: SbkMarket[]) {
  const groups: Record<string, SbkMarket[]> = {};
  for (const market of markets) {
    const group = groups[market.event_id] ?? [];
    groups[market.event_id] = group;
    group.push(market);
  }
  return groups;
}

/** Returns the events for which any of these markets is offered now, and all these markets by event id, also those not offered. */
export function useOfferedEvents(allEvents: SbkEvent[], markets: SbkMarket[], limit?: number) {
  const eventMarkets = useMemo(() => groupByEvent(markets), [markets]);
  const events = useMarketCacheStore(
    useShallow((cache) =>
      allEvents.filter(({ id }) => eventMarkets[id]?.some((market) => isPublished(market, cache))).slice(0, limit),
    ),
  );
  return { events, eventMarkets };
}
