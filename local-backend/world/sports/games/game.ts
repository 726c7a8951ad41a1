export type Side = "home" | "away";

export const other = (side: Side): Side => (side === "home" ? "away" : "home");

/** What a game shows at any moment, under the names of the data feed. */
export type Board = {
  home_score: number;
  away_score: number;
  period_name: string;
  game_clock: { remaining_time_in_period: string; stopped: boolean };
  period_scores: { period_number: string; home_score: number; away_score: number; type: string }[];
  sport_specific: Record<string, unknown>;
};

/** So much of a statistic for a player, by its place among all that is counted. */
export type Credit = { index: number; amount: number };

/** Something that happened in a game: scores, statistics and the results of all bets are counted from these. */
export type Play = {
  /** How far the game had come: the seconds played, or in baseball the number of the out that was played for. */
  at: number;
  /** The period or inning, counted from 1. */
  period: number;
  side: Side;
  points: number;
  /** What its players made of it. */
  credits: readonly Credit[];
  /** What came of it, as bets on single plays name it. */
  marks: readonly string[];
};

/** One game from its first second to its end, the same for the same random numbers. */
export type Game = {
  playSecond: () => void;
  isOver: () => boolean;
  /** The feed's name for the current period, break or inning. */
  period: () => string;
  /** The share of regular time still to be played, from 1 down to 0. */
  left: () => number;
  /** How far the game has come: all plays after this moment count more. */
  at: () => number;
  plays: readonly Play[];
  /** Points out of turn, for who wants to see a score change. */
  score: (side: Side, points: number) => void;
  /** A fresh record each time. */
  board: () => Board;
};
