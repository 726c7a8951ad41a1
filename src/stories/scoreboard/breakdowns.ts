/*
 * Makes the score columns that the scoreboard stories share: periods carry a label, totals a
 * periodNumber, and both take the away score before the home score.
 */
import type { ScoreColumn } from "../../sports/scoreboard/scoreboard";

/** A period. Without scores it hasn't begun. */
export const column = (label: string, awayScore?: number, homeScore?: number): ScoreColumn => ({
  label,
  awayScore,
  homeScore,
});

export const total = (periodNumber: string, awayScore: number, homeScore: number): ScoreColumn => ({
  periodNumber,
  awayScore,
  homeScore,
});

export const basketball = [column("1", 13, 20), column("2", 15, 10), column("3", 8, 12), column("4", 9, 10)];

export const liveBasketball = [column("1", 13, 20), column("2", 15, 10), column("3"), column("4")];

/**
 * The arrow function matters: passing column straight to map would hand it the index and the array
 * as scores.
 */
export const baseball = [
  column("1", 3, 0),
  column("2", 1, 1),
  column("3", 5, 2),
  column("4", 2, 4),
  column("5", 1, 0),
  ...["6", "7", "8", "9"].map((inning) => column(inning)),
];

export const baseballTotals = [total("R", 8, 9), total("H", 10, 11)];
