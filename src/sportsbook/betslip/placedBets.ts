import { type InfiniteData, type UseInfiniteQueryOptions, useInfiniteQuery } from "@tanstack/react-query";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import {
  filledListOf,
  flag,
  ifReadable,
  listOf,
  listOfReadable,
  numeric,
  oneOf,
  orElse,
  record,
  type Shaped,
  text,
} from "../../foundation/rest/shape";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
import { gameFields } from "../../sports/sportsbook/events";
import { MarketTypeSchema, OptionTypeSchema, PlayerSchema } from "../markets/records";

const LegResult = {
  PENDING: "PENDING",
  WON: "WON",
  LOST: "LOST",
  PUSHED: "PUSHED",
  CANCELLED: "CANCELLED",
} as const;
const BetResult = { ...LegResult, CASHEDOUT: "CASHEDOUT" } as const;
const BetType = { SINGLE: "SINGLE", COMBO: "COMBO", /** A combination within one event. */ SCRIPT: "SCRIPT" } as const;

const SelectionSchema = record({
  id: text,
  option: record({
    id: text,
    description: orElse(text, ""),
    option_type: OptionTypeSchema,
    status: orElse(text, ""),
  }),
  market: record({
    id: text,
    market_type: MarketTypeSchema,
    description: orElse(text, ""),
    is_micro_market: orElse(flag, false),
    published: orElse(flag, false),
    player: ifReadable(PlayerSchema),
  }),
  odds: numeric,
  /** Missing where the bet was cashed out before this was decided. */
  result: ifReadable(oneOf(LegResult)),
});
export type PlacedBetSelection = Shaped<typeof SelectionSchema>;

/** An event with what the bet holds of it. */
export const PlacedEventSchema = record({ ...gameFields, selections: filledListOf(SelectionSchema) });
export type PlacedBetEvent = Shaped<typeof PlacedEventSchema>;

/** Sums are in dollars, odds decimal, times in epoch milliseconds. */
const PlacedBetSchema = record({
  id: text,
  /** The id that its placement was answered with. */
  bet_producer_id: text,
  bet_type: oneOf(BetType),
  status: text,
  stake: numeric,
  result: oneOf(BetResult),
  amount_won: numeric,
  potential_payout: numeric,
  requested_odds: numeric,
  /** Less 1 for free money, which isn't paid back. */
  current_odds: numeric,
  created_at: numeric,
  is_kivo_bucks: flag,
  selection_count: numeric,
  /** The state in which it was placed: "NJ". */
  location: orElse(text, ""),
  settled_at: ifReadable(numeric),
  can_be_cashed_out: orElse(flag, false),
  has_been_cashed_out: orElse(flag, false),
  events: filledListOf(PlacedEventSchema),
});
export type PlacedBet = Shaped<typeof PlacedBetSchema>;

export const OneBetSchema = record({ data: PlacedBetSchema });

export const BetsPageSchema = record({
  data: listOfReadable(PlacedBetSchema),
  meta: ifReadable(record({ current_page: numeric, last_page: numeric })),
});
type BetsPage = Shaped<typeof BetsPageSchema>;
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
  const answer = await morvane.get(path`/auth/bets`, BetsPageSchema, { query: { page, tab } });
  populateEventDetails(answer.data);
  return answer;
}

/** What tells a bet from others, and when it was placed. */
const FoundBetSchema = record({
  id: text,
  bet_producer_id: text,
  stake: numeric,
  is_kivo_bucks: flag,
  created_at: numeric,
  events: filledListOf(record({ selections: filledListOf(record({ option: record({ id: text }) })) })),
});
export type FoundBet = Shaped<typeof FoundBetSchema>;

const FoundBetsSchema = record({ data: listOf(FoundBetSchema) });

/** The newest bets of a tab. Fails where one can't be read: it may be the very one that is looked for. */
export const findNewestBets = (tab: BetsTab, timeLimit?: number) =>
  morvane.get(path`/auth/bets`, FoundBetsSchema, { query: { tab }, timeLimit });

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
