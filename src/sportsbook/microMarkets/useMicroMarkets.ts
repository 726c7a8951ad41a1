import { type UseQueryOptions, useQuery } from "@tanstack/react-query";
import { useLayoutEffect, useRef } from "react";
import { useMarketCacheStore } from "../markets/marketCache";
import type { SbkMarketGroup } from "../markets/records";
import { useMicroMarketCacheStore } from "./microMarketCache";

const { populate } = useMicroMarketCacheStore.getState().actions;

type CategoryQuery = { queryKey: readonly unknown[]; queryFn: () => Promise<SbkMarketGroup[]> };
type Options = Pick<UseQueryOptions<SbkMarketGroup[]>, "refetchInterval"> & {
  /** What the category belongs to: an event's id. */
  place: string;
  categoryType: string;
  /** Whether the tab is in front. */
  enabled: boolean;
};

/** Reads a category into the cache of micro-markets. New ones are pushed, so by itself nothing is read by the clock. */
export function useMicroMarkets(
  { queryKey, queryFn }: CategoryQuery,
  { place, categoryType, enabled, refetchInterval }: Options,
) {
  /** When the newest answer was asked for. One that was read ahead is older than all that was pushed. */
  const sent = useRef(0);
  const category = useQuery({
    queryKey,
    async queryFn() {
      const moment = useMarketCacheStore.getState().actions.now();
      const groups = await queryFn();
      sent.current = moment;
      return groups;
    },
    enabled,
    staleTime: 0,
    refetchInterval,
  });
  const { data } = category;
  useLayoutEffect(() => {
    if (data) populate(data, place, categoryType, sent.current);
  }, [data, place, categoryType]);
  return category;
}
