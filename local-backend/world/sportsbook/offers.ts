import type { Match, SportName } from "../sports/matches.ts";
import type { Offer, Outcome } from "./offer.ts";
import type { Outlook } from "./outlook.ts";
import { playerOffers } from "./playerOffers.ts";

/** What is counted, and how far the alternate lines lie apart. */
const scoring: Record<SportName, { unit: string; apart: number; periods: number; hasHalves: boolean }> = {
  Basketball: { unit: "POINT", apart: 4, periods: 4, hasHalves: true },
  "American Football": { unit: "POINT", apart: 3, periods: 4, hasHalves: true },
  Baseball: { unit: "RUN", apart: 1, periods: 9, hasHalves: false },
  "Ice Hockey": { unit: "GOAL", apart: 1, periods: 3, hasHalves: false },
};

export const periodsOf = ({ sport }: Match) => scoring[sport].periods;

/** Lines end on a half, so that nobody can hit them, and always lie on the same steps. */
const linesAround = (middle: number, apart: number, steps = [-2, -1, 0, 1, 2]) =>
  steps.map((step) => (Math.round(middle / apart) + step) * apart + 0.5);

const outcomes = (...codes: string[]): Outcome[] => codes.map((code) => ({ code }));
const sides = outcomes("HOME", "AWAY");
const sidesOrTie = outcomes("HOME", "DRAW", "AWAY");
const overUnder = outcomes("OVER", "UNDER");

type Chance = (outlook: Outlook) => number;
const orNot = (chance: Chance) => (outlook: Outlook) => [chance(outlook), 1 - chance(outlook)];
const even = orNot(() => 0.5);
/** In a part of a game the better team wins less often than in the whole. */
const homeWinsPart: Chance = ({ homeBy }) => 0.25 + homeBy(0) / 2;
const orTie = (chance: Chance, tie: number) => (outlook: Outlook) => [
  chance(outlook) * (1 - tie),
  tie,
  (1 - chance(outlook)) * (1 - tie),
];

/** The lines that every match has. */
function gameLines({ sport }: Match, { margin, points }: Outlook): Offer[] {
  const { unit, apart } = scoring[sport];
  const lines = { category: "game_lines", layout: "split_standard" } as const;
  return [
    { ...lines, code: "RESULT", outcomes: sides, chances: orNot(({ homeBy }) => homeBy(0)) },
    ...linesAround(-margin, apart).map(
      (line): Offer => ({
        ...lines,
        code: `${unit}_HANDICAP`,
        line,
        outcomes: sides,
        chances: orNot(({ homeBy }) => homeBy(-line)),
      }),
    ),
    ...linesAround(points, apart).map(
      (line): Offer => ({
        ...lines,
        code: `${unit}_OVER_UNDER`,
        line,
        outcomes: overUnder,
        chances: orNot(({ totalOver }) => totalOver(line)),
      }),
    ),
  ];
}

/** Margins of either team: more options than show at first. */
const margins = [0, 1].flatMap((TEAM) =>
  [1, 4, 7, 10, 13, 16].map((from): Outcome & { params: Record<string, number> } =>
    from < 16
      ? { code: "MARGIN", params: { TEAM, LOWER_BOUND: from, UPPER_BOUND: from + 2 } }
      : { code: "MARGIN_AND_ABOVE", params: { TEAM, LOWER_BOUND: from } },
  ),
);

const marginChances = ({ homeBy }: Outlook) =>
  margins.map(({ params: { TEAM = 0, LOWER_BOUND = 0 } }) => {
    const from = LOWER_BOUND - 0.5;
    const chance = TEAM ? homeBy(-from - 3) - homeBy(-from) : homeBy(from) - homeBy(from + 3);
    return Math.max(0.01, Math.abs(chance));
  });

/** What a sport doesn't offer, and the apps have no name for. */
const notOffered = ["Baseball RESULT_EXC_OT", "American Football POINT_MARGIN"];

function gameProps({ sport, home, away }: Match, { points }: Outlook): Offer[] {
  const { unit, apart } = scoring[sport];
  const props = { category: "game_props", layout: "stacked_standard" } as const;
  const offers: Offer[] = [
    { ...props, code: `${unit}_ODD_EVEN`, outcomes: outcomes("ODD", "EVEN"), chances: even },
    {
      ...props,
      code: "TO_GO_TO_OVERTIME",
      outcomes: outcomes("YES", "NO"),
      chances: orNot(({ endsLevel }) => endsLevel()),
    },
    {
      ...props,
      code: "RESULT_EXC_OT",
      layout: "three_split_standard",
      outcomes: sidesOrTie,
      chances: (outlook) => orTie(({ homeBy }) => homeBy(0), outlook.endsLevel())(outlook),
    },
    ...[away, home].flatMap(({ id }) =>
      linesAround(points / 2, apart, [-1, 0, 1]).map(
        (line): Offer => ({
          ...props,
          code: `TEAM_${unit}_OVER_UNDER`,
          layout: "multi_split_standard",
          params: { team_id: id },
          line,
          outcomes: overUnder,
          chances: orNot(({ totalOver }) => totalOver(2 * line)),
        }),
      ),
    ),
    {
      ...props,
      code: `${unit}_MARGIN`,
      layout: "split_standard",
      outcomes: margins,
      chances: marginChances,
    },
  ];
  return offers.filter(({ code }) => !notOffered.includes(`${sport} ${code}`));
}

/** The same lines for a quarter, an inning or a half. */
function partLines(match: Match, category: "periods" | "half_props", part: number, share: number): Offer[] {
  const { unit } = scoring[match.sport];
  const isHalf = category === "half_props";
  const named = isHalf ? "HALF" : "PERIOD";
  const lines = { category, layout: "split_standard", params: isHalf ? { half: part } : { period: part } } as const;
  const usualPoints = { Basketball: 228, "American Football": 45, Baseball: 9, "Ice Hockey": 6 }[match.sport];
  const total = Math.floor(usualPoints * share) + 0.5;
  return [
    {
      ...lines,
      code: `${named}_RESULT`,
      layout: "three_split_standard",
      outcomes: sidesOrTie,
      chances: orTie(homeWinsPart, unit === "POINT" ? 0.06 : 0.3),
    },
    { ...lines, code: `${named}_${unit}_HANDICAP`, line: -0.5, outcomes: sides, chances: orNot(homeWinsPart) },
    { ...lines, code: `${named}_${unit}_OVER_UNDER`, line: total, outcomes: overUnder, chances: even },
  ];
}

function parts(match: Match): Offer[] {
  const { periods, hasHalves } = scoring[match.sport];
  const numbers = Array.from({ length: periods }, (_, index) => index + 1);
  return [
    ...(hasHalves ? [1, 2].flatMap((half) => partLines(match, "half_props", half, 1 / 2)) : []),
    ...numbers.flatMap((period) => partLines(match, "periods", period, 1 / periods)),
  ];
}

const races = ({ sport }: Match, count: number): Offer[] =>
  Array.from({ length: count }, (_, index) => ({
    category: "race_to",
    code: `${scoring[sport].unit}_RACE_TO_X`,
    layout: "split_standard",
    params: { race_to: (index + 1) * (count > 9 ? 1 : scoring[sport].apart) },
    outcomes: sides,
    chances: orNot(homeWinsPart),
  }));

/** A spread that can be hit. */
const specials = ({ sport }: Match, { margin }: Outlook): Offer[] => [
  {
    category: "specials",
    code: `${scoring[sport].unit}_HANDICAP`,
    layout: "three_split_standard",
    line: Math.round(-margin) || -1,
    outcomes: sidesOrTie,
    chances: orTie(() => 0.5, 0.08),
  },
];

/** One game each has an unusual offer. */
const withoutMarkets = "nhl-14";
const withLinesAlone = "nhl-13";
const withHundreds = "nba-14";

export function offersOn(match: Match, outlook: Outlook): Offer[] {
  if (match.fantasyId === withoutMarkets) return [];
  const lines = gameLines(match, outlook);
  if (match.fantasyId === withLinesAlone) return lines;
  return [
    ...lines,
    ...gameProps(match, outlook),
    ...playerOffers(match),
    ...parts(match),
    ...races(match, match.fantasyId === withHundreds ? 200 : 3),
    ...specials(match, outlook),
  ];
}
