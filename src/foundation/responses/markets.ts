import {
  flag,
  type Infer,
  listOfValid,
  numeric,
  oneOf,
  optional,
  partialRecord,
  record,
  text,
  transform,
  undefinedIfInvalid,
  withDefault,
} from "../rest/schema";
import { TeamSchema } from "./events";

/** Some players have only one name. */
const names = { first_name: withDefault(text, ""), last_name: withDefault(text, "") };
export const PersonNameSchema = record(names);

export const PlayerSchema = record({
  ...names,
  id: text,
  /** Like "PG". May be empty. */
  position: withDefault(text, ""),
  team: TeamSchema,
});

/** Placeholders in the market's name. Only those that apply are present. */
const MarketParamsSchema = partialRecord({
  /** The number of outcomes: 2 or 3. */
  selections: numeric,
  /** A handicap or total. */
  line: numeric,
  period: numeric,
  half: numeric,
  possession: numeric,
  score_index: numeric,
  plate_appearance: numeric,
  pitch_index: numeric,
  drive_index: numeric,
  play: numeric,
  race_to: numeric,
  result_after_x: numeric,
  yard_line: numeric,
  team_id: text,
  player_id: text,
  milestone: numeric,
  milestone_yards: numeric,
  batter_player: PersonNameSchema,
  pitcher_player: PersonNameSchema,
  home_score_at_creation: numeric,
  away_score_at_creation: numeric,
  team_score_at_creation: numeric,
});

/** The kind of bet: "POINT_OVER_UNDER" with a line of 44.5. */
export const MarketTypeSchema = record({ code: text, params: undefinedIfInvalid(MarketParamsSchema) });

const OptionParamsSchema = partialRecord({
  UPPER_BOUND: numeric,
  LOWER_BOUND: numeric,
  PERIOD_X: numeric,
  HALF_X: numeric,
  /** 0 is the home team, 1 the away team. */
  TEAM: numeric,
  CORRECT_SCORE_HOME: numeric,
  CORRECT_SCORE_AWAY: numeric,
  /** Replaces the market's line. */
  line: numeric,
});

/** One outcome of a market: "HOME", "OVER". */
export const OptionTypeSchema = record({ code: text, params: undefinedIfInvalid(OptionParamsSchema) });

/** Unknown states count as suspended, so that nobody can bet on them. */
const status = withDefault(oneOf("OPENED", "SUSPENDED", "CLOSED"), "SUSPENDED");

/** An option without odds is shown, but suspended. */
const suspendWithoutOdds = <Option extends { odds: number; status: Infer<typeof status> }>(option: Option): Option =>
  option.odds ? option : { ...option, status: "SUSPENDED" };

const OptionSchema = transform(
  record({
    id: text,
    market_id: text,
    /** The service's name for the outcome, for outcomes that the app has no text for. */
    description: withDefault(text, ""),
    /** Decimal odds. */
    odds: withDefault(numeric, 0),
    status,
    option_type: OptionTypeSchema,
  }),
  suspendWithoutOdds,
);

/** A market from a request or a "new_market" message. Its status and odds may be outdated: the market cache has the latest. */
export const MarketSchema = record({
  id: text,
  event_id: text,
  /** The service's name for the market, for markets that the app has no text for. */
  description: withDefault(text, ""),
  market_type: MarketTypeSchema,
  /** The layout of the options. Unknown layouts have two columns. */
  layout: withDefault(text, ""),
  options: listOfValid(OptionSchema),
  status,
  /** Whether the market is currently offered. */
  published: withDefault(flag, false),
  /** Whether this is the main line among the markets of its type. */
  is_main_line: withDefault(flag, false),
  /** Whether the market is about the next moments of a live game. */
  is_micro_market: withDefault(flag, false),
  player: undefinedIfInvalid(PlayerSchema),
});

/** All markets of one type: one for each line, and for each team if the type is about a team. */
const MarketGroupSchema = record({
  market_type: MarketTypeSchema,
  layout: withDefault(text, ""),
  markets: undefinedIfInvalid(listOfValid(MarketSchema)),
});

/** GET /events/:id/markets/:categoryId and GET /leagues/:id/markets/:categoryId */
export const MarketGroupsSchema = record({ data: optional(listOfValid(MarketGroupSchema)) });

/** "odds_update" of the realtime service: the new state of some options and of their markets. */
export const OddsUpdatesSchema = listOfValid(
  transform(
    record({ id: text, odds: withDefault(numeric, 0), status, marketId: text, isMainLine: flag, published: flag }),
    suspendWithoutOdds,
  ),
);

/** "producer_up" and "producer_down" of the realtime service: whether odds are being updated. */
export const ProducerSchema = record({ is_up: flag });
