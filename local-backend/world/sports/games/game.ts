export type Side = "home" | "away";

export const opponentOf = (side: Side): Side => (side === "home" ? "away" : "home");

/** A game's scoreboard, with the data feed's field names. */
export type Scoreboard = {
  home_score: number;
  away_score: number;
  period_name: string;
  game_clock: { remaining_time_in_period: string; stopped: boolean };
  period_scores: { period_number: string; home_score: number; away_score: number; type: string }[];
  sport_specific: Record<string, unknown>;
};

/** An amount of one statistic for a player. `index` is the position in the flat array of all statistics. */
export type Credit = { index: number; amount: number };

/** A play. Scores, statistics and the results of all bets are computed from plays. */
export type Play = {
  /** The time in the game: seconds played, or in baseball the number of the current out. */
  time: number;
  /** The period or inning, counted from 1. */
  period: number;
  side: Side;
  points: number;
  /** The players' statistics from this play. */
  credits: readonly Credit[];
  /** What happened, in the words of bets on single plays: "SNAP", "FIRST_DOWN". */
  tags: readonly string[];
};

/** A simulated game. The same random numbers give the same game. */
export type Game = {
  playSecond: () => void;
  isOver: () => boolean;
  /** The feed's name for the current period, break or inning. */
  periodName: () => string;
  /** The share of regular time that is still to be played, from 1 down to 0. */
  remainingShare: () => number;
  /** The current time in the game, in the unit of `Play.time`. */
  time: () => number;
  plays: readonly Play[];
  /** Adds points, so that tests and developers can change the score. */
  addPoints: (side: Side, points: number) => void;
  /** Returns a new object each time. */
  scoreboard: () => Scoreboard;
};
