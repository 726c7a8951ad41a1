import {
  flag,
  ifReadable,
  listOfReadable,
  number,
  numeric,
  oneOf,
  optional,
  orElse,
  record,
  type Shaped,
  someOf,
  text,
} from "../../foundation/rest/shape";
import { TeamSchema } from "../../sports/sportsbook/events";

const names = { first_name: text, last_name: text };
const NamedSchema = record(names);

export const PlayerSchema = record({
  ...names,
  id: text,
  /** "PG", or empty. */
  position: orElse(text, ""),
  team: TeamSchema,
});
export type SbkPlayer = Shaped<typeof PlayerSchema>;

/** What a market is about. Its name is made of these: only those that apply are there. */
const MarketParamsSchema = someOf({
  /** How many outcomes there are: 2 or 3. */
  selections: number,
  /** A handicap or total. */
  line: number,
  period: number,
  half: number,
  possession: number,
  score_index: number,
  plate_appearance: number,
  pitch_index: number,
  drive_index: number,
  play: number,
  race_to: number,
  result_after_x: number,
  yard_line: number,
  team_id: text,
  player_id: text,
  milestone: number,
  milestone_yards: number,
  batter_player: NamedSchema,
  pitcher_player: NamedSchema,
  home_score_at_creation: number,
  away_score_at_creation: number,
  team_score_at_creation: number,
});
export type SbkMarketParams = Shaped<typeof MarketParamsSchema>;

/** What is bet on: "POINT_OVER_UNDER" with a line of 44.5. */
export const MarketTypeSchema = record({ code: text, params: ifReadable(MarketParamsSchema) });
export type SbkMarketType = Shaped<typeof MarketTypeSchema>;

const OptionParamsSchema = someOf({
  UPPER_BOUND: number,
  LOWER_BOUND: number,
  PERIOD_X: number,
  HALF_X: number,
  /** 0 is the home team, 1 the away team. */
  TEAM: number,
  CORRECT_SCORE_HOME: number,
  CORRECT_SCORE_AWAY: number,
  /** In place of the market's. */
  line: number,
});

/** One outcome of a market: "HOME", "OVER". */
export const OptionTypeSchema = record({ code: text, params: ifReadable(OptionParamsSchema) });
export type SbkOptionType = Shaped<typeof OptionTypeSchema>;

const SbkStatus = { OPENED: "OPENED", SUSPENDED: "SUSPENDED", CLOSED: "CLOSED" } as const;
export type SbkStatus = keyof typeof SbkStatus;

/** Nobody can bet on what is in a state that this app doesn't know. */
const status = orElse(oneOf(SbkStatus), SbkStatus.SUSPENDED);

const OptionSchema = record({
  id: text,
  market_id: text,
  /** The service's own name of the outcome, for where there is no text. */
  description: orElse(text, ""),
  /** Decimal: the stake times this is the return. */
  odds: numeric,
  status,
  option_type: OptionTypeSchema,
});
export type SbkOption = Shaped<typeof OptionSchema>;

/** A market as it was read. The market cache knows its newer state, and the newer odds. */
const MarketSchema = record({
  id: text,
  event_id: text,
  /** The service's own name of the market, for where there is no text. */
  description: orElse(text, ""),
  market_type: MarketTypeSchema,
  /** How the options are laid out. Unknown layouts have two columns. */
  layout: orElse(text, ""),
  options: listOfReadable(OptionSchema),
  status,
  /** Offered at this time. */
  published: orElse(flag, false),
  /** The main one among the lines of its type. */
  is_main_line: orElse(flag, false),
  /** About the next moments of a live game. */
  is_micro_market: orElse(flag, false),
  player: ifReadable(PlayerSchema),
});
export type SbkMarket = Shaped<typeof MarketSchema>;

/** The markets of one type: its lines, and those of both teams where it is about a team. */
const MarketGroupSchema = record({
  market_type: MarketTypeSchema,
  layout: orElse(text, ""),
  markets: ifReadable(listOfReadable(MarketSchema)),
});
export type SbkMarketGroup = Shaped<typeof MarketGroupSchema>;

export const MarketGroupsSchema = record({ data: optional(listOfReadable(MarketGroupSchema)) });
