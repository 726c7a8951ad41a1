import type { ScoreColumn } from "../../sports/scoreboard/scoreboard";

/** A period. Without scores it hasn't begun. */
export const column = (label: string, homeScore?: number, awayScore?: number): ScoreColumn => ({
  label,
  homeScore,
  awayScore,
});

export const total = (periodNumber: string, awayScore: number, homeScore: number): ScoreColumn => ({
  periodNumber,
  awayScore,
  homeScore,
});

export const basketball = [column("1", 20, 13), column("2", 10, 15), column("3", 12, 8), column("4", 10, 9)];

export const liveBasketball = [column("1", 20, 13), column("2", 10, 15), column("3"), column("4")];

export const baseball = [
  column("1", 0, 3),
  column("2", 1, 1),
  column("3", 2, 5),
  column("4", 4, 2),
  column("5", 0, 1),
  ...["6", "7", "8", "9"].map((inning) => column(inning)),
];

export const baseballTotals = [total("R", 8, 9), total("H", 10, 11)];
