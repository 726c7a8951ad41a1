import type { SbkTeam } from "../../sports/sportsbook/events";

type Named = { first_name: string; last_name: string };

export type SbkPlayer = Named & {
  id: string;
  /** "PG", or empty. */
  position: string;
  team: SbkTeam;
};

/** What a market is about. Its name is made of these: only those that apply are there. */
export type SbkMarketParams = {
  /** How many outcomes there are: 2 or 3. */
  selections?: number;
  /** A handicap or total. */
  line?: number;
  period?: number;
  half?: number;
  possession?: number;
  score_index?: number;
  plate_appearance?: number;
  pitch_index?: number;
  drive_index?: number;
  play?: number;
  race_to?: number;
  result_after_x?: number;
  yard_line?: number;
  team_id?: string;
  player_id?: string;
  milestone?: number;
  milestone_yards?: number;
  batter_player?: Named;
  pitcher_player?: Named;
  home_score_at_creation?: number;
  away_score_at_creation?: number;
  team_score_at_creation?: number;
};

/** What is bet on: "POINT_OVER_UNDER" with a line of 44.5. */
export type SbkMarketType = { code: string; params?: SbkMarketParams };

type SbkOptionParams = {
  UPPER_BOUND?: number;
  LOWER_BOUND?: number;
  PERIOD_X?: number;
  HALF_X?: number;
  /** 0 is the home team, 1 the away team. */
  TEAM?: number;
  CORRECT_SCORE_HOME?: number;
  CORRECT_SCORE_AWAY?: number;
  /** In place of the market's. */
  line?: number;
};

/** One outcome of a market: "HOME", "OVER". */
export type SbkOptionType = { code: string; params?: SbkOptionParams };

export type SbkStatus = "OPENED" | "SUSPENDED";

export type SbkOption = {
  id: string;
  market_id: string;
  /** The service's own name of the outcome, for where there is no text. */
  description: string;
  /** Decimal: the stake times this is the return. */
  odds: number;
  status: SbkStatus;
  option_type: SbkOptionType;
};

/** A market as it was read. The market cache knows its newer state, and the newer odds. */
export type SbkMarket = {
  id: string;
  event_id: string;
  /** The service's own name of the market, for where there is no text. */
  description: string;
  market_type: SbkMarketType;
  /** How the options are laid out. Unknown layouts have two columns. */
  layout: string;
  options: SbkOption[];
  status: SbkStatus;
  /** Offered at this time. */
  published: boolean;
  /** The main one among the lines of its type. */
  is_main_line: boolean;
  /** About the next moments of a live game. */
  is_micro_market: boolean;
  player?: SbkPlayer;
};

/** The markets of one type: its lines, and those of both teams where it is about a team. */
export type SbkMarketGroup = { market_type: SbkMarketType; layout: string; markets?: SbkMarket[] };
