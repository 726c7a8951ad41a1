import { type InfiniteData, type UseInfiniteQueryOptions, useInfiniteQuery } from "@tanstack/react-query";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import type { EventDetails } from "../../sports/live/eventDetails";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
import type { SbkTeam } from "../../sports/sportsbook/events";
import type { SbkMarketType, SbkOptionType, SbkPlayer } from "../markets/records";

export type PlacedBetSelection = {
  id: string;
  option: { id: string; description: string; option_type: SbkOptionType; status: string };
  market: {
    id: string;
    market_type: SbkMarketType;
    description: string;
    is_micro_market: boolean;
    published: boolean;
    player?: SbkPlayer;
  };
  odds: number;
  /** Missing where the bet was cashed out before this was decided. */
  result?: "PENDING" | "WON" | "LOST" | "PUSHED" | "CANCELLED";
};

/** An event with what the bet holds of it. */
export type PlacedBetEvent = {
  id: string;
  start_time: number;
  sport: { id: string; name: string };
  league: { id: string; name: string };
  status: string;
  event_details?: EventDetails;
  selections: PlacedBetSelection[];
  home_team: SbkTeam;
  away_team: SbkTeam;
};

/** Sums are in dollars, odds decimal, times in epoch milliseconds. */
export type PlacedBet = {
  id: string;
  /** The id that its placement was answered with. */
  bet_producer_id: string;
  /** A script is a combination within one event. */
  bet_type: "SINGLE" | "COMBO" | "SCRIPT";
  status: string;
  stake: number;
  result: "PENDING" | "WON" | "LOST" | "CANCELLED" | "PUSHED" | "CASHEDOUT";
  amount_won: number;
  potential_payout: number;
  requested_odds: number;
  /** Less 1 for free money, which isn't paid back. */
  current_odds: number;
  created_at: number;
  is_kivo_bucks: boolean;
  selection_count: number;
  /** The state in which it was placed: "NJ". */
  location: string;
  settled_at?: number;
  can_be_cashed_out: boolean;
  has_been_cashed_out: boolean;
  events: PlacedBetEvent[];
};

type BetsPage = { data: PlacedBet[]; meta?: { current_page: number; last_page: number } };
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
export async function getAllBets({ page, tab, timeLimit }: BetsFilters & { page?: number; timeLimit?: number } = {}) {
  const answer = await morvane.get<BetsPage>(path`/auth/bets`, { query: { page, tab }, timeLimit });
  populateEventDetails(answer.data ?? []);
  return answer;
}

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
