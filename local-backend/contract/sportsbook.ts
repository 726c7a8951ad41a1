import type { BetGroupUpdateSchema } from "../../src/foundation/answers/bets.ts";
import type { EventDetailsSchema } from "../../src/foundation/answers/events.ts";
import type { MarketSchema, OddsUpdatesSchema, ProducerSchema } from "../../src/foundation/answers/markets.ts";
import {
  anyOf,
  anything,
  flag,
  listOf,
  mapOf,
  number,
  oneOf,
  optional,
  orNull,
  record,
  type Sent,
  type Shape,
  text,
} from "../../src/foundation/rest/shape.ts";
import { ifKnown, statusOnly } from "./contract.ts";

const named = record({ id: text, name: text });
const params = mapOf(anything);
const status = oneOf("OPENED", "SUSPENDED");

const team = { id: text, short_code: text, logo_url: ifKnown(text) };
/** A team of an offered game. Only its code is always known, not its names. */
const offeredTeam = record({
  ...team,
  name: ifKnown(text),
  alias: ifKnown(text),
  primary_color: ifKnown(text),
  secondary_color: ifKnown(text),
});

const score = {
  home_score: ifKnown(number),
  away_score: ifKnown(number),
  period_name: ifKnown(text),
  game_clock: ifKnown(record({ remaining_time_in_period: text, stopped: flag })),
  period_scores: ifKnown(listOf(record({ period_number: text, home_score: number, away_score: number, type: text }))),
};

/** Which fields a message or response has depends on the sport and on what has changed. */
const matchDetails = {
  status: ifKnown(text),
  sequence_number: ifKnown(number),
  change_type: ifKnown(text),
  ...score,
  suppliers: ifKnown(listOf(record({ feed: text, external_id: text }))),
  sport_specific: ifKnown(mapOf(anything)),
};

const game = { id: text, status: text, start_time: number, sport: named };

const offeredGame = {
  ...game,
  league: ifKnown(named),
  home_team: offeredTeam,
  away_team: offeredTeam,
  event_details: ifKnown(record(matchDetails)),
};

const event = {
  ...offeredGame,
  home_team_winner_odds: ifKnown(number),
  away_team_winner_odds: ifKnown(number),
  is_sgp_enabled: flag,
};
const listedEvent = record(event);

const category = { id: text, type: text };
const league = record({
  id: text,
  name: text,
  sport: record({ name: text }),
  event_count: number,
  live_event_count: number,
  market_categories: listOf(record(category)),
});

const marketType = record({ code: text, params });
const optionType = record({ code: text, params });

const market = {
  id: text,
  event_id: text,
  description: text,
  market_type: marketType,
  layout: text,
  status,
  published: flag,
  is_main_line: flag,
  is_micro_market: flag,
  options: listOf(
    record({
      id: text,
      market_id: text,
      description: text,
      odds: number,
      status,
      published: flag,
      option_type: optionType,
    }),
  ),
};

const offeredMarket = record({
  ...market,
  player: ifKnown(record({ id: text, first_name: text, last_name: text, position: ifKnown(text), team: offeredTeam })),
});

const markets = record({
  data: listOf(record({ market_type: marketType, layout: text, markets: listOf(offeredMarket) })),
});

const selection = record({
  id: text,
  odds: number,
  result: optional(oneOf("PENDING", "WON", "LOST", "PUSHED", "CANCELLED")),
  option: record({ id: text, description: text, option_type: optionType, status }),
  market: record({
    id: text,
    description: text,
    market_type: marketType,
    is_micro_market: flag,
    published: flag,
    player: ifKnown(record({ first_name: text, last_name: text })),
  }),
});

const placedTeam = record({ ...team, alias: ifKnown(text), primary_color: text, secondary_color: text });

const placedBet = record({
  id: text,
  bet_producer_id: text,
  bet_type: oneOf("SINGLE", "COMBO", "SCRIPT"),
  status: text,
  stake: number,
  result: oneOf("PENDING", "WON", "LOST", "CANCELLED", "PUSHED", "CASHEDOUT"),
  amount_won: number,
  potential_payout: number,
  requested_odds: number,
  current_odds: number,
  created_at: number,
  is_kivo_bucks: flag,
  selection_count: number,
  location: text,
  settled_at: ifKnown(number),
  can_be_cashed_out: flag,
  has_been_cashed_out: flag,
  events: listOf(
    record({
      ...game,
      league: named,
      home_team: placedTeam,
      away_team: placedTeam,
      event_details: record(score),
      selections: listOf(selection),
    }),
  ),
});

export const sportsbook = {
  "GET /events/:id": record({
    data: record({ ...event, market_categories: listOf(record({ ...category, market_count: number })) }),
  }),
  "GET /events": record({ data: listOf(listedEvent) }),
  "GET /events/featured": record({ data: listOf(listedEvent) }),
  "GET /leagues": record({ data: listOf(league) }),
  "GET /leagues/:id": record({ data: league }),
  "GET /events/:id/markets/:categoryId": markets,
  "GET /leagues/:id/markets/:categoryId": markets,
  "GET /events/featured-bets": record({
    data: listOf(
      record({
        id: text,
        bet_type: oneOf("SINGLE", "SGP", "COMBO", "SGP+"),
        odds: record({ total_odds: number, sgp_odds: ifKnown(mapOf(number)) }),
        featured_bet_details: record({ bet_name: text, display_name: text, description: text, header_image: text }),
        pre_built_details: record({ prebuilt_bet_type: text, sponsor_image: text }),
        events: listOf(record({ ...offeredGame, selections: listOf(selection) })),
      }),
    ),
  }),

  "POST /bet-builder": record({ data: record({ odds: number }) }),
  "GET /auth/bet-stake-limit": record({ data: record({ limit: number }) }),
  "POST /auth/bet": record({ data: listOf(record({ id: text })) }),
  "GET /auth/bets": record({
    data: listOf(placedBet),
    meta: ifKnown(record({ current_page: number, last_page: number })),
  }),
  "GET /auth/bet/:id": record({ data: placedBet }),
  "POST /auth/cash-out-amount": record({ data: mapOf(orNull(anyOf(number, text))) }),
  "POST /auth/cash-out-bet": statusOnly,
};

/** The realtime service's messages, by name. */
export const messages = {
  match_update: record({ id: text, ...matchDetails }),
  odds_update: listOf(record({ id: text, odds: number, status, marketId: text, isMainLine: flag, published: flag })),
  new_market: record(market),
  producer_up: record({ is_up: flag }),
  producer_down: record({ is_up: flag }),
  bet_group_update: record({ betProducerId: text, status: text, betGroupId: text, rejectionReason: ifKnown(text) }),
} satisfies {
  match_update: Shape<Sent<typeof EventDetailsSchema>>;
  odds_update: Shape<Sent<typeof OddsUpdatesSchema>>;
  new_market: Shape<Sent<typeof MarketSchema>>;
  producer_up: Shape<Sent<typeof ProducerSchema>>;
  producer_down: Shape<Sent<typeof ProducerSchema>>;
  bet_group_update: Shape<Sent<typeof BetGroupUpdateSchema>>;
};
