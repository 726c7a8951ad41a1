import type { BetGroupUpdateSchema } from "../../src/foundation/responses/bets.ts";
import type { EventDetailsSchema } from "../../src/foundation/responses/events.ts";
import type { MarketSchema, OddsUpdatesSchema, ProducerSchema } from "../../src/foundation/responses/markets.ts";
import {
  anyOf,
  anything,
  flag,
  type InferInput,
  listOf,
  mapOf,
  number,
  oneOf,
  optional,
  orNull,
  record,
  type Schema,
  text,
} from "../../src/foundation/rest/schema.ts";
import { optionalField, statusOnly } from "./contract.ts";

const idAndName = record({ id: text, name: text });
const params = mapOf(anything);
const status = oneOf("OPENED", "SUSPENDED");

const team = { id: text, short_code: text, logo_url: optionalField(text) };
/** A team of an offered game, whose names may be unknown. */
const offeredTeam = record({
  ...team,
  name: optionalField(text),
  alias: optionalField(text),
  primary_color: optionalField(text),
  secondary_color: optionalField(text),
});

const score = {
  home_score: optionalField(number),
  away_score: optionalField(number),
  period_name: optionalField(text),
  game_clock: optionalField(record({ remaining_time_in_period: text, stopped: flag })),
  period_scores: optionalField(
    listOf(record({ period_number: text, home_score: number, away_score: number, type: text })),
  ),
};

/** Which fields a message or response has depends on the sport and on what has changed. */
const matchDetails = {
  status: optionalField(text),
  sequence_number: optionalField(number),
  change_type: optionalField(text),
  ...score,
  suppliers: optionalField(listOf(record({ feed: text, external_id: text }))),
  sport_specific: optionalField(mapOf(anything)),
};

const game = { id: text, status: text, start_time: number, sport: idAndName };

const offeredGame = {
  ...game,
  league: optionalField(idAndName),
  home_team: offeredTeam,
  away_team: offeredTeam,
  event_details: optionalField(record(matchDetails)),
};

const event = {
  ...offeredGame,
  home_team_winner_odds: optionalField(number),
  away_team_winner_odds: optionalField(number),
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
  player: optionalField(
    record({ id: text, first_name: text, last_name: text, position: optionalField(text), team: offeredTeam }),
  ),
});

const markets = record({
  data: listOf(record({ market_type: marketType, layout: text, markets: listOf(offeredMarket) })),
});

const selection = record({
  id: text,
  odds: number,
  // Missing only if the bet was cashed out before this selection was decided. It isn't an `optionalField`, because the back end can be
  // told to leave those out of every response.
  result: optional(oneOf("PENDING", "WON", "LOST", "PUSHED", "CANCELLED")),
  option: record({ id: text, description: text, option_type: optionType, status }),
  market: record({
    id: text,
    description: text,
    market_type: marketType,
    is_micro_market: flag,
    published: flag,
    player: optionalField(record({ first_name: text, last_name: text })),
  }),
});

const placedTeam = record({ ...team, alias: optionalField(text), primary_color: text, secondary_color: text });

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
  settled_at: optionalField(number),
  can_be_cashed_out: flag,
  has_been_cashed_out: flag,
  events: listOf(
    record({
      ...game,
      league: idAndName,
      home_team: placedTeam,
      away_team: placedTeam,
      event_details: record(score),
      selections: listOf(selection),
    }),
  ),
});

export const sportsbookResponses = {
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
        odds: record({ total_odds: number, sgp_odds: optionalField(mapOf(number)) }),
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
    meta: optionalField(record({ current_page: number, last_page: number })),
  }),
  "GET /auth/bet/:id": record({ data: placedBet }),
  "POST /auth/cash-out-amount": record({ data: mapOf(orNull(anyOf(number, text))) }),
  "POST /auth/cash-out-bet": statusOnly,
};

/** Schemas of the realtime service's messages, by name. */
export const messages = {
  match_update: record({ id: text, ...matchDetails }),
  odds_update: listOf(record({ id: text, odds: number, status, marketId: text, isMainLine: flag, published: flag })),
  new_market: record(market),
  producer_up: record({ is_up: flag }),
  producer_down: record({ is_up: flag }),
  bet_group_update: record({
    betProducerId: text,
    status: text,
    betGroupId: text,
    rejectionReason: optionalField(text),
  }),
} satisfies {
  // Each schema above must promise at least what the app's schema for the same message requires.
  match_update: Schema<InferInput<typeof EventDetailsSchema>>;
  odds_update: Schema<InferInput<typeof OddsUpdatesSchema>>;
  new_market: Schema<InferInput<typeof MarketSchema>>;
  producer_up: Schema<InferInput<typeof ProducerSchema>>;
  producer_down: Schema<InferInput<typeof ProducerSchema>>;
  bet_group_update: Schema<InferInput<typeof BetGroupUpdateSchema>>;
};
