import { useEffect } from "react";
import { useShallow } from "zustand/react/shallow";
import { appState } from "../../device/appState/appState";
import { useIsNativeSportsbook } from "../../session/state/activeProduct";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { useMarketCacheStore } from "./marketCache";
import type { SbkMarket, SbkMarketGroup } from "./records";

type MarketCache = ReturnType<typeof useMarketCacheStore.getState>;
type Publishable = Pick<SbkMarket, "id" | "published">;

export const INITIAL_EXPAND_ACCORDION_COUNT = 3;

/** Whether a market is offered now: as the live state has it, else as it was read. */
export const isPublished = ({ id, published }: Publishable, { markets }: Pick<MarketCache, "markets">) =>
  markets.get(id)?.published ?? published;

const hasPublished = ({ markets = [] }: SbkMarketGroup, cache: MarketCache) =>
  markets.some((market) => isPublished(market, cache));

// Each redraws its user only when its own answer changes. Undefined: the record that was read says it.
export const useOptionOdds = (optionId: string) => useMarketCacheStore(({ options }) => options.get(optionId)?.odds);
export const useOptionStatus = (optionId: string) =>
  useMarketCacheStore(({ options }) => options.get(optionId)?.status);
/** What a win of one side pays: as the buttons have it, else as the event tells it. */
export const useWinnerOdds = (event: SbkEvent, side: "home" | "away") =>
  useMarketCacheStore(({ winners, options }) => options.get(winners.get(event.id)?.[side] ?? "")?.odds) ||
  event[`${side}_team_winner_odds`];
export const useWinnerMarketIds = (events: SbkEvent[]) =>
  useMarketCacheStore(useShallow(({ winners }) => events.flatMap(({ id }) => winners.get(id)?.marketId ?? [])));
/** Which way its price has gone in the last two seconds. */
export const useOptionMove = (optionId: string) => useMarketCacheStore(({ moves }) => moves.get(optionId));
export const useMarketStatus = (marketId: string) =>
  useMarketCacheStore(({ markets }) => markets.get(marketId)?.status);

export const useIsMarketPublished = (market: Publishable) => useMarketCacheStore((cache) => isPublished(market, cache));

export const usePublishedMarkets = (markets: SbkMarket[]) =>
  useMarketCacheStore(useShallow((cache) => markets.filter((market) => isPublished(market, cache))));

export const useHasPublishedMarkets = (groups: SbkMarketGroup[]) =>
  useMarketCacheStore((cache) => groups.some((group) => hasPublished(group, cache)));

/** Those with something to bet on. */
export const usePublishedGroups = (groups: SbkMarketGroup[]) =>
  useMarketCacheStore(useShallow((cache) => groups.filter((group) => hasPublished(group, cache))));

/** Drops all live prices when the app goes to the background, where none arrive. For one place near the root. */
export function useClearMarketCache() {
  const isNativeSportsbook = useIsNativeSportsbook();
  useEffect(() => {
    if (!isNativeSportsbook) return;
    return appState.onChange((state) => {
      if (state === "background") useMarketCacheStore.getState().actions.clear();
    });
  }, [isNativeSportsbook]);
}
