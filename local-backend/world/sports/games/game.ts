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

/** One game from its first second to its end, the same for the same random numbers. */
export type Game = {
  playSecond: () => void;
  isOver: () => boolean;
  /** The feed's name for the current period, break or inning. */
  period: () => string;
  /** The share of regular time still to be played, from 1 down to 0. */
  left: () => number;
  /** Points out of turn, for who wants to see a score change. */
  score: (side: Side, points: number) => void;
  /** A fresh record each time. */
  board: () => Board;
};
