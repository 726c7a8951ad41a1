import type { Play, Side } from "./game.ts";
import { noStatistics, type Statistics } from "./statistics.ts";

const mostPeriods = 30;
const farthestRace = 255;

/**
 * What the plays of a game, or of its beginning, add up to. Forecasts make hundreds of them at a time, so everything but
 * the score stands in flat arrays.
 */
export type Tally = {
  home: number;
  away: number;
  /** How many periods have begun. */
  periods: number;
  /** By period, the home team's points before the away team's. */
  inPeriods: Uint8Array;
  /** Who was the first to have so many points: 0 stands for nobody, 1 for the home team, 2 for the away team. */
  firstTo: Uint8Array;
  statistics: Statistics;
};

export const noPlays = (): Tally => ({
  home: 0,
  away: 0,
  periods: 0,
  inPeriods: new Uint8Array(2 * mostPeriods),
  firstTo: new Uint8Array(farthestRace + 1),
  statistics: noStatistics(),
});

export function copyTally({ home, away, periods, inPeriods, firstTo, statistics }: Tally, into: Tally) {
  Object.assign(into, { home, away, periods });
  into.inPeriods.set(inPeriods);
  into.firstTo.set(firstTo);
  into.statistics.set(statistics);
  return into;
}

export function count(tally: Tally, { side, points, period, credits }: Play) {
  if (period > tally.periods) tally.periods = period;
  for (const { index, amount } of credits) tally.statistics[index] = (tally.statistics[index] ?? 0) + amount;
  if (!points) return;
  const at = 2 * (period - 1) + Number(side === "away");
  tally.inPeriods[at] = (tally.inPeriods[at] ?? 0) + points;
  for (let point = 1; point <= points; point += 1) tally.firstTo[tally[side] + point] ||= side === "home" ? 1 : 2;
  tally[side] += points;
}

/** The points of one side from one period to another. */
export function pointsIn({ inPeriods }: Tally, side: Side, from: number, to: number) {
  let points = 0;
  for (let period = from; period <= to; period += 1)
    points += inPeriods[2 * (period - 1) + Number(side === "away")] ?? 0;
  return points;
}
