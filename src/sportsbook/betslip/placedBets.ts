import { type InfiniteData, type UseInfiniteQueryOptions, useInfiniteQuery } from "@tanstack/react-query";
import { AllBetsSchema, BetsSchema } from "../../foundation/answers/bets";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import type { Shaped } from "../../foundation/rest/shape";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";

type BetsPage = Shaped<typeof BetsSchema>;
export type PlacedBet = BetsPage["data"][number];

/** An event with what the bet holds of it. */
export type PlacedBetEvent = PlacedBet["events"][number];
export type PlacedBetSelection = PlacedBetEvent["selections"][number];

export type BetsTab = "Open" | "Settled" | "Won" | "Lost";
type BetsFilters = { tab?: BetsTab };

export const betKeys = {
  all: ["bet"],
  infiniteLists: () => ["bet", "infinite-list"],
  infiniteList: (filters: BetsFilters) => ["bet", "infinite-list", { ...filters }],
  details: () => ["bet", "detail"],
  detail: (id: string) => ["bet", "detail", id],
  cashoutAmounts: () => ["bet", "cashout-amounts"],
  cashoutAmount: (id: string) => ["bet", "cashout-amounts", id],
};

/** What bets tell of how their matches stand. */
export function populateEventDetails(bets: readonly Pick<PlacedBet, "events">[]) {
  const events = bets.flatMap((bet) => bet.events);
  const details = events.map(({ id, status, event_details }) => ({ ...event_details, id, status }));
  useEventDetailsCache.getState().actions.populate(details);
}

/** Reads a page of the user's bets, the newest first. */
export async function getAllBets({ page, tab }: BetsFilters & { page?: number } = {}) {
  const answer = await morvane.get(path`/auth/bets`, BetsSchema, { query: { page, tab } });
  populateEventDetails(answer.data);
  return answer;
}

/** What tells a bet from others, and when it was placed. */
export type FoundBet = Shaped<typeof AllBetsSchema>["data"][number];

/** The newest bets of a tab. Fails where one can't be read: it may be the very one that is looked for. */
export const findNewestBets = (tab: BetsTab, timeLimit?: number) =>
  morvane.get(path`/auth/bets`, AllBetsSchema, { query: { tab }, timeLimit });

/** The bets of a tab, page by page. */
export const betsQuery = (filters: BetsFilters) => ({
  queryKey: betKeys.infiniteList(filters) as readonly unknown[],
  queryFn: ({ pageParam }: { pageParam: number }) => getAllBets({ ...filters, page: pageParam }),
  initialPageParam: 1,
  getNextPageParam: ({ meta }: BetsPage) =>
    meta && meta.current_page < meta.last_page ? meta.current_page + 1 : undefined,
});

type BetsQuery = UseInfiniteQueryOptions<BetsPage, Error, InfiniteData<BetsPage>, readonly unknown[], number>;

export const useInfiniteBetsQuery = (filters: BetsFilters, options?: Partial<BetsQuery>) =>
  useInfiniteQuery({ ...betsQuery(filters), ...options });
