import {
  flag,
  ifReadable,
  listOfReadable,
  mapOf,
  number,
  record,
  type Shaped,
  someOf,
  text,
} from "../../foundation/rest/shape";

/** A score of both teams, under the names of the data feed. */
const SidesSchema = someOf({ /** The home team's. */ team_a: number, /** The away team's. */ team_b: number });

const InningSchema = someOf({ runs: SidesSchema, outs: number, status: text });
export type InningDetails = Shaped<typeof InningSchema>;

/** What only one sport has. */
const SportSpecificSchema = someOf({
  current_inning: number,
  /** By the inning's number. */
  inning_details: mapOf(InningSchema),
  pitch_count: someOf({ balls: number, strikes: number }),
  match_hits: SidesSchema,

  /** "HOME" or "AWAY". */
  ball_possession: text,
  down: number,
  yards_remaining_for_drive: number,
  yardline: number,
});
export type SportSpecific = Shaped<typeof SportSpecificSchema>;

const GameClockSchema = someOf({
  /** In whole seconds, as text. */
  remaining_time_in_period: text,
  stopped: flag,
});
export type GameClock = Shaped<typeof GameClockSchema>;

const PeriodScoreSchema = record({
  period_number: text,
  home_score: ifReadable(number),
  away_score: ifReadable(number),
  type: ifReadable(text),
});
export type PeriodScore = Shaped<typeof PeriodScoreSchema>;

/** How a match stands, always whole: a later record replaces an earlier one. */
export const EventDetailsSchema = someOf({
  /** The sportsbook's id of the event. */
  id: text,
  status: text,
  /** The record with the higher number is the newer one. */
  sequence_number: number,
  change_type: text,
  home_score: number,
  away_score: number,
  period_name: text,
  game_clock: GameClockSchema,
  period_scores: listOfReadable(PeriodScoreSchema),
  suppliers: listOfReadable(record({ feed: text, external_id: text })),
  sport_specific: SportSpecificSchema,
});
export type EventDetails = Shaped<typeof EventDetailsSchema>;

/** What the live store needs to know of an event. Its own details count until the store has some. */
export type EventWithDetails = { id: string; status?: string; event_details?: EventDetails };
