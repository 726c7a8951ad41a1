import type { Play, Side } from "./game.ts";
import { noStatistics, type Statistics } from "./statistics.ts";

const mostPeriods = 30;
const farthestRace = 255;

/**
 * The totals of a game's plays so far. Forecasts compute hundreds at a time, so everything except the score is in flat
 * arrays.
 */
export type Tally = {
  home: number;
  away: number;
  /** The number of periods that have begun. */
  periods: number;
  /** Points by period: the home team's, then the away team's. */
  inPeriods: Uint8Array;
  /** Which team first reached each number of points: 1 for home, 2 for away, 0 for neither. */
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

export function cloneTally({ home, away, periods, inPeriods, firstTo, statistics }: Tally, into: Tally) {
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

/** Returns one side's points in a range of periods. */
export function pointsIn({ inPeriods }: Tally, side: Side, from: number, to: number) {
  let points = 0;
  for (let period = from; period <= to; period += 1)
    points += inPeriods[2 * (period - 1) + Number(side === "away")] ?? 0;
  return points;
}
