import type { LeagueName } from "../teams.ts";
import type { Credit, Side } from "./game.ts";

/** The statistics that games count for each player. All others are sums of these. */
const counted = [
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

type Counted = (typeof counted)[number];
type Sum = Partial<Record<Counted, number>>;

/** Players are identified by their index in the line-up. All other players share the last index. */
const lineupSize = 9;
export const others = lineupSize - 1;

const indexOf = (side: Side, lineupIndex: number, statistic: Counted) =>
  ((side === "home" ? 0 : lineupSize) + lineupIndex) * counted.length + counted.indexOf(statistic);

export const credit = (side: Side, lineupIndex: number, statistic: Counted, amount = 1): Credit => ({
  index: indexOf(side, lineupIndex, statistic),
  amount,
});

export type Statistics = Float32Array;
export const noStatistics = (): Statistics => new Float32Array(2 * lineupSize * counted.length);

const basketballPoints = { TWO_POINTERS: 2, THREE_POINTERS: 3 };
const hits = { SINGLES: 1, DOUBLES: 1, TRIPLES: 1, HOME_RUNS: 1 };

/** The statistics in Picks, by key. Fantasy points follow the scoring that the app explains. */
const sums: Record<LeagueName, Record<string, Sum>> = {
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

/** Returns a reader for one statistic of one player. */
export function statisticReader(league: LeagueName, side: Side, lineupIndex: number, key: string) {
  const sum = sums[league][key] ?? { [key]: 1 };
  const parts = Object.entries(sum).map(
    ([name, worth]) => [indexOf(side, lineupIndex, name as Counted), worth] as const,
  );
  // Prices and lines read thousands of statistics. A loop is several times faster here.
  return (statistics: Statistics) => {
    let total = 0;
    for (const [index, worth] of parts) total += (statistics[index] ?? 0) * worth;
    return total;
  };
}
