/** A score of both teams, under the names of the data feed. */
type Sides = { /** The home team's. */ team_a?: number /** The away team's. */; team_b?: number };

export type InningDetails = { runs?: Sides; outs?: number; status?: string };

/** What only one sport has. */
export type SportSpecific = {
  current_inning?: number;
  /** By the inning's number. */
  inning_details?: Record<string, InningDetails>;
  pitch_count?: { balls?: number; strikes?: number };
  match_hits?: Sides;

  /** "HOME" or "AWAY". */
  ball_possession?: string;
  down?: number;
  yards_remaining_for_drive?: number;
  yardline?: number;
};

export type GameClock = {
  /** In whole seconds, as text. */
  remaining_time_in_period?: string;
  stopped?: boolean;
};

export type PeriodScore = { period_number: string; home_score?: number; away_score?: number; type?: string };

/** How a match stands, always whole: a later record replaces an earlier one. */
export type EventDetails = {
  /** The sportsbook's id of the event. */
  id?: string;
  status?: string;
  /** The record with the higher number is the newer one. */
  sequence_number?: number | null;
  change_type?: string;
  home_score?: number;
  away_score?: number;
  period_name?: string;
  game_clock?: GameClock;
  period_scores?: PeriodScore[];
  suppliers?: { feed: string; external_id: string }[];
  sport_specific?: SportSpecific;
};

/** What the live store needs to know of an event. Its own details count until the store has some. */
export type EventWithDetails = { id: string; status?: string; event_details?: EventDetails };
