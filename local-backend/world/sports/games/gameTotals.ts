import type { Play, Side } from "./game.ts";
import { noStatistics, type Statistics } from "./statistics.ts";

const maxPeriods = 30;
const maxPoints = 255;

/**
 * The totals of a game's plays so far. Forecasts compute hundreds at a time, so most of it is in flat arrays.
 */
export type GameTotals = {
  home: number;
  away: number;
  /** The number of periods that have begun. */
  periods: number;
  /** Home and away alternate: home in period 1, away in period 1, home in period 2. */
  pointsByPeriod: Uint8Array;
  /** The side that first reached each number of points, as a `sideCodes` value. 0 if neither has. */
  firstToReach: Uint8Array;
  statistics: Statistics;
};

const sideCodes = { home: 1, away: 2 };

export const emptyTotals = (): GameTotals => ({
  home: 0,
  away: 0,
  periods: 0,
  pointsByPeriod: new Uint8Array(2 * maxPeriods),
  firstToReach: new Uint8Array(maxPoints + 1),
  statistics: noStatistics(),
});

/** Overwrites `to`, which is faster than creating new totals. */
export function copyTotals(from: GameTotals, to: GameTotals) {
  to.home = from.home;
  to.away = from.away;
  to.periods = from.periods;
  to.pointsByPeriod.set(from.pointsByPeriod);
  to.firstToReach.set(from.firstToReach);
  to.statistics.set(from.statistics);
}

const periodIndex = (side: Side, period: number) => 2 * (period - 1) + (side === "home" ? 0 : 1);

export function addPlay(totals: GameTotals, { side, points, period, credits }: Play) {
  const { pointsByPeriod, firstToReach, statistics } = totals;
  totals.periods = Math.max(totals.periods, period);
  for (const { index, amount } of credits) statistics[index] = (statistics[index] ?? 0) + amount;
  if (!points) return;
  const index = periodIndex(side, period);
  pointsByPeriod[index] = (pointsByPeriod[index] ?? 0) + points;
  const scoreBefore = totals[side];
  totals[side] += points;
  for (let score = scoreBefore + 1; score <= totals[side]; score += 1) firstToReach[score] ||= sideCodes[side];
}

/** Returns one side's points in a range of periods, the last one included. */
export function pointsIn({ pointsByPeriod }: GameTotals, side: Side, firstPeriod: number, lastPeriod: number) {
  let points = 0;
  for (let period = firstPeriod; period <= lastPeriod; period += 1)
    points += pointsByPeriod[periodIndex(side, period)] ?? 0;
  return points;
}

/** Returns the side that first had this many points, if any has. */
export function firstSideToReach({ firstToReach }: GameTotals, points: number): Side | undefined {
  if (!firstToReach[points]) return undefined;
  return firstToReach[points] === sideCodes.home ? "home" : "away";
}
