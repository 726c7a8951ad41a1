/*
 * Turns a match and its forecast into the betting markets offered on it, each with a function that
 * decides it from a game's tally. offersOn looks at the match's fantasyId to see how much to
 * build, then joins main lines, game props, player markets, parts of the game, races and a
 * whole-number spread. The forecast's margin and points set the lines, and the winner functions
 * compare a tally with them. A winner is a place in the offer's outcomes, so the order of the
 * shared outcome lists must match the arithmetic of the function paired with them.
 */
import type { Forecast } from "../sports/forecast.ts";
import { pointsIn, type Tally } from "../sports/games/tally.ts";
import { leagueOf, type Match, type SportName } from "../sports/matches.ts";
import type { Offer, Outcome } from "./offer.ts";
import { playerOffers } from "./playerOffers.ts";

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

const outcomes = (...codes: string[]): Outcome[] => codes.map((code) => ({ code }));
/**
 * HOME must stay at 0 and AWAY at 1, because homeOrAway and the races compute these places instead
 * of looking up codes.
 */
const sides = outcomes("HOME", "AWAY");
const sidesOrTie = outcomes("HOME", "DRAW", "AWAY");
const overUnder = outcomes("OVER", "UNDER");

type Score = { home: number; away: number };
type ScoreOf = (game: Tally) => Score;

const wholeGame: ScoreOf = (game) => game;
const partOf =
  (from: number, to = from): ScoreOf =>
  (game) => ({ home: pointsIn(game, "home", from, to), away: pointsIn(game, "away", from, to) });

/**
 * The line is added to the home lead before it is judged. With -3.5, a home win by 3 gives -0.5
 * and so 1, AWAY; a win by 4 gives 0.5 and so 0, HOME.
 */
const homeOrAway =
  (scoreOf: ScoreOf, line = 0): Offer["winner"] =>
  (game) => {
    const { home, away } = scoreOf(game);
    const lead = home - away + line;
    // A lead of exactly 0 gives undefined, a push. That can happen on a line of 0, but not on one
    // that ends in .5.
    return lead ? Number(lead < 0) : undefined;
  };

const homeTieOrAway =
  (scoreOf: ScoreOf, line = 0): Offer["winner"] =>
  (game) => {
    const { home, away } = scoreOf(game);
    // Maps the sign onto sidesOrTie: ahead gives 0, level 1, behind 2. A level result is an
    // outcome of its own here, not a push.
    return 1 - Math.sign(home - away + line);
  };

const overOrUnder =
  (scoreOf: ScoreOf, line: number): Offer["winner"] =>
  (game) => {
    const { home, away } = scoreOf(game);
    // A total equal to the line would count as OVER, so callers pass lines that end in .5.
    return Number(home + away < line);
  };

/** The lines that every match has. */
export function gameLines({ sport }: Match, { margin, points }: Forecast): Offer[] {
  // The handicap is added to the home score, so its middle is the negated margin. A basketball
  // margin of 5 gives round(-1.25) = -1 step of 4, and so the lines -11.5, -7.5, -3.5, 0.5 and
  // 4.5.
  const { unit, lineDistance } = scoring[sport];
  const lines = { category: "game_lines", layout: "split_standard" } as const;
  return [
    { ...lines, code: "RESULT", outcomes: sides, winner: homeOrAway(wholeGame) },
    ...linesAround(-margin, lineDistance).map(
      (line): Offer => ({
        ...lines,
        code: `${unit}_HANDICAP`,
        line,
        outcomes: sides,
        winner: homeOrAway(wholeGame, line),
      }),
    ),
    ...linesAround(points, lineDistance).map(
      (line): Offer => ({
        ...lines,
        code: `${unit}_OVER_UNDER`,
        line,
        outcomes: overUnder,
        winner: overOrUnder(wholeGame, line),
      }),
    ),
  ];
}

const widestMargin = 16;

/** Winning margins of both teams. These are more options than the app shows at first. */
const margins = [0, 1].flatMap((TEAM) =>
  [1, 4, 7, 10, 13, widestMargin].map(
    (from): Outcome =>
      from < widestMargin
        ? { code: "MARGIN", params: { TEAM, LOWER_BOUND: from, UPPER_BOUND: from + 2 } }
        : { code: "MARGIN_AND_ABOVE", params: { TEAM, LOWER_BOUND: from } },
  ),
);

/**
 * Places 0 to 5 are the home team's bands and 6 to 11 the away team's. Home by 5 gives floor(4 /
 * 3) = 1, the band from 4 to 6; away by 20 is capped to 16 and gives 5 + 6 = 11.
 */
const marginOf = ({ home, away }: Score) => {
  const lead = Math.min(Math.abs(home - away), widestMargin);
  // A tie gives 12, one past the last band, so that all options lose and no stake is given back.
  return lead ? Math.floor((lead - 1) / 3) + (home > away ? 0 : margins.length / 2) : margins.length;
};

/** Markets that a sport doesn't offer. The app has no names for them. */
const notOffered = ["Baseball RESULT_EXC_OT", "American Football POINT_MARGIN"];

function gameProps(match: Match, { points }: Forecast): Offer[] {
  const { sport, home, away } = match;
  const { periods } = leagueOf(match);
  const { unit, lineDistance } = scoring[sport];
  const props = { category: "game_props", layout: "stacked_standard" } as const;
  const offers: Offer[] = [
    {
      ...props,
      code: `${unit}_ODD_EVEN`,
      outcomes: outcomes("ODD", "EVEN"),
      // An odd total leaves a remainder of 1 and gives 0, ODD; an even one, 0 included, gives 1.
      winner: (game) => 1 - ((game.home + game.away) % 2),
    },
    {
      ...props,
      code: "TO_GO_TO_OVERTIME",
      outcomes: outcomes("YES", "NO"),
      // YES, at 0, needs more periods than the league's regular number.
      winner: (game) => Number(game.periods <= periods),
    },
    {
      ...props,
      code: "RESULT_EXC_OT",
      layout: "three_split_standard",
      outcomes: sidesOrTie,
      winner: homeTieOrAway(partOf(1, periods)),
    },
    ...([away, home] as const).flatMap((team) => {
      // Puts one team's points in home and 0 in away, so that overOrUnder, which adds both, sees
      // that team alone.
      const ownScore: ScoreOf = (game) => ({ home: team === home ? game.home : game.away, away: 0 });
      return linesAround(points / 2, lineDistance, [-1, 0, 1]).map(
        (line): Offer => ({
          ...props,
          code: `TEAM_${unit}_OVER_UNDER`,
          layout: "multi_split_standard",
          params: { team_id: team.id },
          line,
          outcomes: overUnder,
          winner: overOrUnder(ownScore, line),
        }),
      );
    }),
    {
      ...props,
      code: `${unit}_MARGIN`,
      layout: "split_standard",
      outcomes: margins,
      winner: marginOf,
    },
  ];
  // Compares sport and code together, so an entry in notOffered must spell both exactly, with one
  // space between them.
  return offers.filter(({ code }) => !notOffered.includes(`${sport} ${code}`));
}

/** Returns the main lines for a quarter, an inning or a half. */
function partLines(match: Match, { points }: Forecast, part: { half: number } | { period: number }): Offer[] {
  const { unit } = scoring[match.sport];
  const isHalf = "half" in part;
  // Half 1 takes periods 1 and 2, half 2 takes 3 and 4, so hasHalves only suits a sport with four
  // periods.
  const scoreOf = isHalf ? partOf(2 * part.half - 1, 2 * part.half) : partOf(part.period);
  const share = isHalf ? 1 / 2 : 1 / leagueOf(match).periods;
  const named = isHalf ? "HALF" : "PERIOD";
  const lines = { category: isHalf ? "half_props" : "periods", layout: "split_standard", params: part } as const;
  // Takes an even share of the forecast total: 228 points give 57.5 for one of four periods and
  // 114.5 for a half.
  const total = Math.floor(points * share) + 0.5;
  return [
    {
      ...lines,
      code: `${named}_RESULT`,
      layout: "three_split_standard",
      outcomes: sidesOrTie,
      winner: homeTieOrAway(scoreOf),
    },
    { ...lines, code: `${named}_${unit}_HANDICAP`, line: -0.5, outcomes: sides, winner: homeOrAway(scoreOf, -0.5) },
    {
      ...lines,
      code: `${named}_${unit}_OVER_UNDER`,
      line: total,
      outcomes: overUnder,
      winner: overOrUnder(scoreOf, total),
    },
  ];
}

function parts(match: Match, outlook: Forecast): Offer[] {
  const numbers = Array.from({ length: leagueOf(match).periods }, (_, index) => index + 1);
  return [
    ...(scoring[match.sport].hasHalves ? [1, 2].flatMap((half) => partLines(match, outlook, { half })) : []),
    ...numbers.flatMap((period) => partLines(match, outlook, { period })),
  ];
}

const races = ({ sport }: Match, count: number): Offer[] =>
  Array.from({ length: count }, (_, index) => {
    // A long list counts 1, 2, 3 and so on; a short one moves by the sport's line distance, such
    // as 4, 8 and 12 in basketball.
    const race_to = (index + 1) * (count > 9 ? 1 : scoring[sport].lineDistance);
    return {
      category: "race_to",
      code: `${scoring[sport].unit}_RACE_TO_X`,
      layout: "split_standard",
      params: { race_to },
      outcomes: sides,
      // If neither team reaches the number, there is no winner.
      winner: ({ firstTo }) => (firstTo[race_to] ? Number(firstTo[race_to] === 2) : undefined),
    };
  });

/** A spread on a whole number, which can end in a push. */
function specials({ sport }: Match, { margin }: Forecast): Offer[] {
  // A margin that rounds to 0 falls back to -1, since a line of 0 would only repeat the plain
  // three-way result. With -3, a home win by exactly 3 lands on DRAW.
  const line = Math.round(-margin) || -1;
  return [
    {
      category: "specials",
      code: `${scoring[sport].unit}_HANDICAP`,
      layout: "three_split_standard",
      line,
      outcomes: sidesOrTie,
      winner: homeTieOrAway(wholeGame, line),
    },
  ];
}

/** Games with unusual offers: no markets, only the main lines, and hundreds of markets. */
const withoutMarkets = "nhl-14";
const withLinesAlone = "nhl-13";
const withHundreds = "nba-14";

export function offersOn(match: Match, outlook: Forecast): Offer[] {
  if (match.fantasyId === withoutMarkets) return [];
  const lines = gameLines(match, outlook);
  if (match.fantasyId === withLinesAlone) return lines;
  return [
    ...lines,
    ...gameProps(match, outlook),
    ...playerOffers(match, outlook),
    ...parts(match, outlook),
    ...races(match, match.fantasyId === withHundreds ? 200 : 3),
    ...specials(match, outlook),
  ];
}
