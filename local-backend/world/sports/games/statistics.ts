import type { LeagueName } from "../teams.ts";
import type { Credit, Side } from "./game.ts";

/** The statistics that games count for each player. All others are calculated from these. */
const countedStatistics = [
  "TWO_POINTERS",
  "THREE_POINTERS",
  "REBOUNDS",
  "ASSISTS",
  "BLOCKS_STEALS",
  "PASSING_YARDS",
  "PASSING_TOUCHDOWNS",
  "RUSHING_YARDS",
  "RECEPTIONS",
  "RECEIVING_YARDS",
  "TOUCHDOWNS",
  "KICKING_POINTS",
  "SINGLES",
  "DOUBLES",
  "TRIPLES",
  "HOME_RUNS",
  "RUNS",
  "RBIS",
  "WALKS",
  "STRIKEOUTS",
  "PITCHING_OUTS",
  "HITS_ALLOWED",
  "GOALS",
  "SHOTS_ON_GOAL",
  "SAVES",
  "GOALS_AGAINST",
] as const;

type CountedStatistic = (typeof countedStatistics)[number];
/** How much each counted statistic adds to a calculated one. */
type Formula = Partial<Record<CountedStatistic, number>>;

/** Players are identified by their index in their team's line-up. All players who aren't in it share the last index. */
const indexesPerTeam = 9;
export const otherPlayersIndex = indexesPerTeam - 1;

/** Returns weights by player index: one for each player in the line-up, in its order, and one for all others together. */
export function weightsByPlayer(lineup: readonly number[], { others }: { others: number }) {
  const unusedIndexes = Array<number>(otherPlayersIndex - lineup.length).fill(0);
  return [...lineup, ...unusedIndexes, others];
}

/** Returns a statistic's position in the flat array: home players come first, each with all statistics. */
const statisticIndex = (side: Side, lineupIndex: number, statistic: CountedStatistic) => {
  const playerIndex = side === "home" ? lineupIndex : indexesPerTeam + lineupIndex;
  return playerIndex * countedStatistics.length + countedStatistics.indexOf(statistic);
};

export const credit = (side: Side, lineupIndex: number, statistic: CountedStatistic, amount = 1): Credit => ({
  index: statisticIndex(side, lineupIndex, statistic),
  amount,
});

export type Statistics = Float32Array;
export const noStatistics = (): Statistics => new Float32Array(2 * indexesPerTeam * countedStatistics.length);

const basketballPoints = { TWO_POINTERS: 2, THREE_POINTERS: 3 };
const hits = { SINGLES: 1, DOUBLES: 1, TRIPLES: 1, HOME_RUNS: 1 };

/** The calculated statistics in Picks, by key. Fantasy points simplify the app's scoring, so that they never decrease. */
const formulas: Record<LeagueName, Record<string, Formula>> = {
  NBA: {
    FANTASY_POINTS: { ...basketballPoints, REBOUNDS: 1.2, ASSISTS: 1.5, BLOCKS_STEALS: 3 },
    POINTS: basketballPoints,
    THREE_POINTERS_MADE: { THREE_POINTERS: 1 },
    POINTS_REBOUNDS_ASSISTS: { ...basketballPoints, REBOUNDS: 1, ASSISTS: 1 },
  },
  NFL: {
    FANTASY_POINTS: {
      PASSING_YARDS: 0.04,
      PASSING_TOUCHDOWNS: 4,
      RUSHING_YARDS: 0.1,
      RECEPTIONS: 1,
      RECEIVING_YARDS: 0.1,
      TOUCHDOWNS: 6,
    },
  },
  MLB: {
    FANTASY_POINTS: {
      SINGLES: 3,
      DOUBLES: 5,
      TRIPLES: 8,
      HOME_RUNS: 10,
      RUNS: 2,
      RBIS: 2,
      WALKS: 2,
      PITCHING_OUTS: 0.75,
      STRIKEOUTS: 2,
    },
    HITS_RUNS_RBIS: { ...hits, RUNS: 1, RBIS: 1 },
    TOTAL_BASES: { SINGLES: 1, DOUBLES: 2, TRIPLES: 3, HOME_RUNS: 4 },
  },
  NHL: {
    FANTASY_POINTS: { GOALS: 3, ASSISTS: 2, SHOTS_ON_GOAL: 0.5, SAVES: 0.2 },
    POINTS: { GOALS: 1, ASSISTS: 1 },
  },
};

/** Returns a function that reads one statistic of one player, counted or calculated. */
export function statisticReader(league: LeagueName, side: Side, lineupIndex: number, key: string) {
  const formula = formulas[league][key] ?? { [key]: 1 };
  const terms = Object.entries(formula).map(([name, factor]) => ({
    index: statisticIndex(side, lineupIndex, name as CountedStatistic),
    factor,
  }));
  // Prices and lines read thousands of statistics. A loop is several times faster here.
  return (statistics: Statistics) => {
    let sum = 0;
    for (const { index, factor } of terms) sum += (statistics[index] ?? 0) * factor;
    return sum;
  };
}
