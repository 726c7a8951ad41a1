import { type UseQueryOptions, useQuery } from "@tanstack/react-query";
import { useCallback } from "react";
import { cacheControlHeader } from "../../device/platform/platform";
import { LeaguesSchema, OneLeagueSchema } from "../../foundation/answers/events";
import { MarketGroupsSchema } from "../../foundation/answers/markets";
import { type Fields, type Path, path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { queryClient } from "../../foundation/rest/queryClient";
import type { Shaped } from "../../foundation/rest/shape";
import { eventKeys, featuredLeagueKeys, leagueKeys } from "../../sports/sportsbook/eventKeys";
import { getEvents, type SbkEvent } from "../../sports/sportsbook/events";
import { useMarketCacheStore } from "./marketCache";
import type { SbkMarketGroup } from "./records";

export type SbkLeague = Shaped<typeof OneLeagueSchema>["data"];

type EventsOfLeague = { leagueId: string; live?: boolean; limit?: number };
type LeagueMarkets = { leagueId: string; marketCategoryId: string; live?: boolean; marketType?: string };

const getLeague = (leagueId: string) => morvane.get(path`/leagues/${leagueId}`, OneLeagueSchema);

const getAllLeagues = () => morvane.get(path`/leagues`, LeaguesSchema, { headers: cacheControlHeader });

/** Reads the markets of a category. Their prices and states go into the market cache too. */
export async function getMarketGroups(address: Path, query?: Fields) {
  const { now, populate } = useMarketCacheStore.getState().actions;
  const sent = now();
  const { data = [] } = await morvane.get(address, MarketGroupsSchema, { query, headers: cacheControlHeader });
  populate(
    data.flatMap(({ markets = [] }) => markets),
    sent,
  );
  return data;
}

export const getLeagueMarkets = ({ leagueId, marketCategoryId, live, marketType }: LeagueMarkets) =>
  getMarketGroups(path`/leagues/${leagueId}/markets/${marketCategoryId}`, {
    live: live ? 1 : undefined,
    market_type: marketType,
  });

export const eventsQuery = (asked: EventsOfLeague) => ({
  queryKey: eventKeys.byLeague(asked),
  queryFn: () => getEvents(asked),
});

/** The events of a league. Those of its featured section show until they have been read. */
export const useEvents = (asked: EventsOfLeague) =>
  useQuery({
    ...eventsQuery(asked),
    enabled: !!asked.leagueId,
    select: ({ data }) => data,
    // Those that aren't being played yet don't belong to a live list.
    placeholderData: () =>
      asked.live
        ? undefined
        : queryClient.getQueryData<{ data: SbkEvent[] }>(featuredLeagueKeys.eventsByLeague(asked.leagueId)),
  });

const byId = ({ data }: { data: SbkEvent[] }) => new Map(data.map((event) => [event.id, event]));

export const useEventsGroupedById = (leagueId: string) =>
  useQuery({ queryKey: eventKeys.byLeague({ leagueId }), queryFn: () => getEvents({ leagueId }), select: byId });

export const allLeaguesQuery = { queryKey: leagueKeys.all, queryFn: getAllLeagues };

/** All leagues, with how many games they have. */
export const useAllLeagues = () => useQuery({ ...allLeaguesQuery, select: ({ data }) => data });

export const leagueQuery = (leagueId: string) => ({
  queryKey: leagueKeys.getLeague(leagueId),
  queryFn: () => getLeague(leagueId),
});

export const useLeague = (leagueId: string) => useQuery({ ...leagueQuery(leagueId), select: ({ data }) => data });

export const leagueMarketsQuery = (asked: LeagueMarkets) => ({
  queryKey: leagueKeys.marketCategories(asked),
  queryFn: () => getLeagueMarkets(asked),
});

/** Gives a way to read a league's category before its tab is opened. */
export const usePrefetchEventLeagueMarketCategories = () =>
  useCallback((leagueId: string, marketCategoryId: string) => {
    void queryClient.prefetchQuery({ ...leagueMarketsQuery({ leagueId, marketCategoryId }), staleTime: Infinity });
  }, []);

/** Who wins, by how much, with how many points: the category that every league begins with. */
export const findGameLines = (league?: SbkLeague) =>
  league?.market_categories.find(({ type }) => type === "game_lines")?.id ?? "";

/** The markets of a league's category. The winner market of its featured section shows until they have been read. */
export const useLeagueMarkets = (
  asked: LeagueMarkets,
  options?: Partial<UseQueryOptions<SbkMarketGroup[]>>,
  enabled = true,
) =>
  useQuery({
    ...leagueMarketsQuery(asked),
    enabled: !!asked.leagueId && !!asked.marketCategoryId && enabled,
    staleTime: 500,
    refetchInterval: 30_000,
    placeholderData: () => {
      const { leagueId, marketCategoryId } = asked;
      const featured = { leagueId, marketCategoryId, marketType: "RESULT" };
      return queryClient.getQueryData<SbkMarketGroup[]>(featuredLeagueKeys.marketCategories(featured));
    },
    ...options,
  });
