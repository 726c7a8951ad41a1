import { type UseQueryOptions, useQuery } from "@tanstack/react-query";
import { useCallback } from "react";
import { cacheControlHeader } from "../../device/platform/platform";
import { LeaguesSchema, OneLeagueSchema } from "../../foundation/responses/events";
import { MarketGroupsSchema } from "../../foundation/responses/markets";
import { type Fields, type Path, path } from "../../foundation/rest/fields";
import { morvaneSportsbook } from "../../foundation/rest/morvane";
import { queryClient } from "../../foundation/rest/queryClient";
import type { Infer } from "../../foundation/rest/schema";
import { eventKeys, featuredLeagueKeys, leagueKeys } from "../../sports/sportsbook/eventKeys";
import { getEvents, type SbkEvent } from "../../sports/sportsbook/events";
import { useMarketCacheStore } from "./marketCache";
import type { SbkMarketGroup } from "./records";

export type SbkLeague = Infer<typeof OneLeagueSchema>["data"];

type LeagueEventsParams = { leagueId: string; live?: boolean; limit?: number };
type LeagueMarketsParams = { leagueId: string; marketCategoryId: string; live?: boolean; marketType?: string };

const getLeague = (leagueId: string) => morvaneSportsbook.get(path`/leagues/${leagueId}`, OneLeagueSchema);

const getAllLeagues = () => morvaneSportsbook.get(path`/leagues`, LeaguesSchema, { headers: cacheControlHeader });

/** Fetches the markets of a category, and writes their prices and states into the market cache. */
export async function getMarketGroups(address: Path, query?: Fields) {
  const { takeTimestamp, populate } = useMarketCacheStore.getState().actions;
  const sentAt = takeTimestamp();
  const { data = [] } = await morvaneSportsbook.get(address, MarketGroupsSchema, {
    query,
    headers: cacheControlHeader,
  });
  populate(
    data.flatMap(({ markets = [] }) => markets),
    sentAt,
  );
  return data;
}

export const getLeagueMarkets = ({ leagueId, marketCategoryId, live, marketType }: LeagueMarketsParams) =>
  getMarketGroups(path`/leagues/${leagueId}/markets/${marketCategoryId}`, {
    live: live ? 1 : undefined,
    market_type: marketType,
  });

export const eventsQuery = (params: LeagueEventsParams) => ({
  queryKey: eventKeys.byLeague(params),
  queryFn: () => getEvents(params),
});

/** A league's events. Until they have been fetched, those of its featured section are shown. */
export const useEvents = (params: LeagueEventsParams) =>
  useQuery({
    ...eventsQuery(params),
    enabled: !!params.leagueId,
    select: ({ data }) => data,
    // The featured section also has events that haven't started, so it can't replace a live list.
    placeholderData: () =>
      params.live
        ? undefined
        : queryClient.getQueryData<{ data: SbkEvent[] }>(featuredLeagueKeys.eventsByLeague(params.leagueId)),
  });

const groupById = ({ data }: { data: SbkEvent[] }) => new Map(data.map((event) => [event.id, event]));

export const useEventsGroupedById = (leagueId: string) =>
  useQuery({ queryKey: eventKeys.byLeague({ leagueId }), queryFn: () => getEvents({ leagueId }), select: groupById });

export const allLeaguesQuery = { queryKey: leagueKeys.all, queryFn: getAllLeagues };

export const useAllLeagues = () => useQuery({ ...allLeaguesQuery, select: ({ data }) => data });

export const leagueQuery = (leagueId: string) => ({
  queryKey: leagueKeys.getLeague(leagueId),
  queryFn: () => getLeague(leagueId),
});

export const useLeague = (leagueId: string) => useQuery({ ...leagueQuery(leagueId), select: ({ data }) => data });

export const leagueMarketsQuery = (params: LeagueMarketsParams) => ({
  queryKey: leagueKeys.marketCategories(params),
  queryFn: () => getLeagueMarkets(params),
});

export const usePrefetchEventLeagueMarketCategories = () =>
  useCallback((leagueId: string, marketCategoryId: string) => {
    void queryClient.prefetchQuery({ ...leagueMarketsQuery({ leagueId, marketCategoryId }), staleTime: Infinity });
  }, []);

/** Returns the id of the category with the main markets: winner, spread and total. */
export const getMainCategoryId = (league?: SbkLeague) =>
  league?.market_categories.find(({ type }) => type === "game_lines")?.id ?? "";

/** A category's markets in a league. Until they have been fetched, the winner markets of its featured section are shown. */
export const useLeagueMarkets = (
  params: LeagueMarketsParams,
  options?: Omit<Partial<UseQueryOptions<SbkMarketGroup[]>>, "enabled">,
  enabled = true,
) =>
  useQuery({
    ...leagueMarketsQuery(params),
    enabled: !!params.leagueId && !!params.marketCategoryId && enabled,
    staleTime: 500,
    placeholderData: () => {
      const { leagueId, marketCategoryId } = params;
      const featured = { leagueId, marketCategoryId, marketType: "RESULT" };
      return queryClient.getQueryData<SbkMarketGroup[]>(featuredLeagueKeys.marketCategories(featured));
    },
    ...options,
  });
