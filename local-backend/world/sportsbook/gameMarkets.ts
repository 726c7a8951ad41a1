import type { Forecast } from "../sports/forecast.ts";
import { firstSideToReach, type GameTotals, pointsIn } from "../sports/games/gameTotals.ts";
import { leagueOf, type Match, type SportName } from "../sports/matches.ts";
import type { MarketTemplate, Outcome } from "./marketTemplate.ts";
import { playerMarkets } from "./playerMarkets.ts";

/** What scores are called, and the distance between alternate lines. */
const scoring: Record<SportName, { unit: string; lineDistance: number; hasHalves: boolean }> = {
  Basketball: { unit: "POINT", lineDistance: 4, hasHalves: true },
  "American Football": { unit: "POINT", lineDistance: 3, hasHalves: true },
  Baseball: { unit: "RUN", lineDistance: 1, hasHalves: false },
  "Ice Hockey": { unit: "GOAL", lineDistance: 1, hasHalves: false },
};

/** Lines end in .5, so that there is no push, and always lie on the same steps. */
const linesAround = (middle: number, lineDistance: number, steps = [-2, -1, 0, 1, 2]) =>
  steps.map((step) => (Math.round(middle / lineDistance) + step) * lineDistance + 0.5);

/** [1, 2, 3] for 3. */
const numbersTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);

/** Where single points decide, a spread of 0.5 would be the same bet as the one on the winner. */
const spreadsOf = (sport: SportName, margin: number) =>
  scoring[sport].lineDistance > 1
    ? linesAround(-margin, scoring[sport].lineDistance)
    : linesAround(-margin, 1, [-3, -2, -1, 0, 1, 2]).filter((line) => Math.abs(line) > 1);

type Score = { home: number; away: number };
type ReadScore = (totals: GameTotals) => Score;

const wholeGame: ReadScore = (totals) => totals;
const periodsFrom =
  (first: number, last: number): ReadScore =>
  (totals) => ({ home: pointsIn(totals, "home", first, last), away: pointsIn(totals, "away", first, last) });

/** What can win a market, and what has won it. */
type Decision = Pick<MarketTemplate, "outcomes" | "getWinningIndex">;

/** The winner of a score, after adding the line to the home team's points. A tie is a push. */
const homeOrAway = (readScore: ReadScore, line = 0): Decision => ({
  outcomes: [{ code: "HOME" }, { code: "AWAY" }],
  getWinningIndex(totals) {
    const { home, away } = readScore(totals);
    if (home + line === away) return undefined;
    return home + line > away ? 0 : 1;
  },
});

/** Like `homeOrAway`, but users can also bet on a tie. */
const homeTieOrAway = (readScore: ReadScore, line = 0): Decision => ({
  outcomes: [{ code: "HOME" }, { code: "DRAW" }, { code: "AWAY" }],
  getWinningIndex(totals) {
    const { home, away } = readScore(totals);
    if (home + line === away) return 1;
    return home + line > away ? 0 : 2;
  },
});

const overOrUnder = (readPoints: (totals: GameTotals) => number, line: number): Decision => ({
  outcomes: [{ code: "OVER" }, { code: "UNDER" }],
  getWinningIndex: (totals) => (readPoints(totals) > line ? 0 : 1),
});

const pointsOfBoth =
  (readScore: ReadScore) =>
  (totals: GameTotals): number => {
    const { home, away } = readScore(totals);
    return home + away;
  };

/** The winner, spreads and totals of a match. */
export function gameLines({ sport }: Match, { margin, points }: Forecast): MarketTemplate[] {
  const { unit, lineDistance } = scoring[sport];
  const lines = { category: "game_lines", layout: "split_standard" } as const;
  return [
    { ...lines, code: "RESULT", ...homeOrAway(wholeGame) },
    ...spreadsOf(sport, margin).map((line) => ({
      ...lines,
      code: `${unit}_HANDICAP`,
      line,
      ...homeOrAway(wholeGame, line),
    })),
    ...linesAround(points, lineDistance).map((line) => ({
      ...lines,
      code: `${unit}_OVER_UNDER`,
      line,
      ...overOrUnder(pointsOfBoth(wholeGame), line),
    })),
  ];
}

/** Winning margins of both teams: by 1 to 3 points, by 4 to 6, and so on. */
const marginRanges = (["home", "away"] as const).flatMap((winner) => [
  ...[1, 4, 7, 10, 13].map((least) => ({ winner, least, most: least + 2 })),
  { winner, least: 16, most: Number.POSITIVE_INFINITY },
]);

/** These are more outcomes than the app shows at first. */
const winningMargin: Decision = {
  outcomes: marginRanges.map(({ winner, least, most }): Outcome => {
    const params = { TEAM: winner === "home" ? 0 : 1, LOWER_BOUND: least };
    return most === Number.POSITIVE_INFINITY
      ? { code: "MARGIN_AND_ABOVE", params }
      : { code: "MARGIN", params: { ...params, UPPER_BOUND: most } };
  }),
  getWinningIndex({ home, away }) {
    const margin = Math.abs(home - away);
    const gameWinner = home > away ? "home" : "away";
    return marginRanges.findIndex(
      ({ winner, least, most }) => winner === gameWinner && margin >= least && margin <= most,
    );
  },
};

/** Markets that a sport doesn't offer. The app has no names for them. */
const notOffered = ["Baseball RESULT_EXC_OT", "American Football POINT_MARGIN"];

function gameProps(match: Match, { points }: Forecast): MarketTemplate[] {
  const { sport, home, away } = match;
  const { periods } = leagueOf(match);
  const { unit, lineDistance } = scoring[sport];
  const props = { category: "game_props", layout: "stacked_standard" } as const;
  const teamTotals = (["away", "home"] as const).flatMap((side) =>
    linesAround(points / 2, lineDistance, [-1, 0, 1]).map((line) => ({
      ...props,
      code: `TEAM_${unit}_OVER_UNDER`,
      layout: "multi_split_standard",
      params: { team_id: (side === "home" ? home : away).id },
      line,
      ...overOrUnder((totals) => totals[side], line),
    })),
  );
  const templates: MarketTemplate[] = [
    {
      ...props,
      code: `${unit}_ODD_EVEN`,
      outcomes: [{ code: "ODD" }, { code: "EVEN" }],
      getWinningIndex: (totals) => ((totals.home + totals.away) % 2 === 1 ? 0 : 1),
    },
    {
      ...props,
      code: "TO_GO_TO_OVERTIME",
      outcomes: [{ code: "YES" }, { code: "NO" }],
      getWinningIndex: (totals) => (totals.periods > periods ? 0 : 1),
    },
    {
      ...props,
      code: "RESULT_EXC_OT",
      layout: "three_split_standard",
      ...homeTieOrAway(periodsFrom(1, periods)),
    },
    ...teamTotals,
    { ...props, code: `${unit}_MARGIN`, layout: "split_standard", ...winningMargin },
  ];
  return templates.filter(({ code }) => !notOffered.includes(`${sport} ${code}`));
}

/** A half, or a single period: a quarter or an inning. */
type Part = { half: number } | { period: number };

/** Returns the winner, spread and total of a part of the game. */
function partLines(match: Match, forecast: Forecast, part: Part): MarketTemplate[] {
  const { unit } = scoring[match.sport];
  const isHalf = "half" in part;
  const readScore = isHalf ? periodsFrom(2 * part.half - 1, 2 * part.half) : periodsFrom(part.period, part.period);
  const partsPerGame = isHalf ? 2 : leagueOf(match).periods;
  const total = Math.floor(forecast.points / partsPerGame) + 0.5;
  const prefix = isHalf ? "HALF" : "PERIOD";
  const lines = { category: isHalf ? "half_props" : "periods", layout: "split_standard", params: part } as const;
  return [
    { ...lines, code: `${prefix}_RESULT`, layout: "three_split_standard", ...homeTieOrAway(readScore) },
    { ...lines, code: `${prefix}_${unit}_HANDICAP`, line: -0.5, ...homeOrAway(readScore, -0.5) },
    {
      ...lines,
      code: `${prefix}_${unit}_OVER_UNDER`,
      line: total,
      ...overOrUnder(pointsOfBoth(readScore), total),
    },
  ];
}

function linesOfAllParts(match: Match, forecast: Forecast): MarketTemplate[] {
  const halves = scoring[match.sport].hasHalves ? [1, 2] : [];
  const periods = numbersTo(leagueOf(match).periods);
  return [
    ...halves.flatMap((half) => partLines(match, forecast, { half })),
    ...periods.flatMap((period) => partLines(match, forecast, { period })),
  ];
}

/** Returns markets on which team first has this many points. Stakes are refunded if neither gets there. */
const races = ({ sport }: Match, targets: number[]): MarketTemplate[] =>
  targets.map((race_to) => ({
    category: "race_to",
    code: `${scoring[sport].unit}_RACE_TO_X`,
    layout: "split_standard",
    params: { race_to },
    outcomes: [{ code: "HOME" }, { code: "AWAY" }],
    getWinningIndex(totals) {
      const winner = firstSideToReach(totals, race_to);
      if (!winner) return undefined;
      return winner === "home" ? 0 : 1;
    },
  }));

/** A spread on a whole number, which can end in a tie. */
function wholeNumberSpread({ sport }: Match, { margin }: Forecast): MarketTemplate {
  // With a line of 0 the market would be the same as the one on the result.
  const line = Math.round(-margin) || -1;
  return {
    category: "specials",
    code: `${scoring[sport].unit}_HANDICAP`,
    layout: "three_split_standard",
    line,
    ...homeTieOrAway(wholeGame, line),
  };
}

/** The ids of games with unusual offers. */
const gameWithoutMarkets = "nhl-14";
const gameWithGameLinesOnly = "nhl-13";
const gameWithHundredsOfMarkets = "nba-14";

/** Returns the markets that a match opens with. */
export function marketTemplatesFor(match: Match, forecast: Forecast): MarketTemplate[] {
  if (match.fantasyId === gameWithoutMarkets) return [];
  const lines = gameLines(match, forecast);
  if (match.fantasyId === gameWithGameLinesOnly) return lines;
  const { lineDistance } = scoring[match.sport];
  const raceTargets =
    match.fantasyId === gameWithHundredsOfMarkets ? numbersTo(200) : [1, 2, 3].map((step) => step * lineDistance);
  return [
    ...lines,
    ...gameProps(match, forecast),
    ...playerMarkets(match, forecast),
    ...linesOfAllParts(match, forecast),
    ...races(match, raceTargets),
    wholeNumberSpread(match, forecast),
  ];
}
