/*
 * Expands compact text tables into one record per league, once, when the module loads. Positions,
 * line-ups and statistics are written as strings and split while `leagues` is built, so the type
 * checker can't find a typo in them. The league's code joins the tables, and the position's code
 * joins a line-up to the averages, which `averageForPosition` looks up when a player's lines are
 * made.
 */
import type { League, LeagueConfig, PositionFilter, Sport } from "./schema.ts";

/** A statistic, with the value that an average player reaches, by position. */
export type Statistic = { key: string; name: string; label: string; order: number; averages: Record<string, number> };

/**
 * Stands for every position in a table of averages. UFC and PGA use it, as their filters and
 * line-ups are empty.
 */
const anyPosition = "*";
/**
 * The position's own average wins over the one for "*". With neither, the result is undefined, and
 * `createLines` skips the statistic: an NBA "PG" has no entry under BLOCKS_STEALS, so a point
 * guard gets no such line.
 */
export const averageForPosition = ({ averages }: Statistic, position: string) =>
  averages[position] ?? averages[anyPosition];

/** One statistic a line, in display order: key, name, label and averages. */
const statisticTables: Partial<Record<League, string>> = {
  NBA: `
    FANTASY_POINTS|Fantasy Pts|Fantasy PTS|PG 38 SG 33 SF 32 PF 35 C 37
    POINTS|Points|Points|PG 21 SG 20 SF 18 PF 17 C 16
    REBOUNDS|Rebounds|Rebounds|PG 4 SG 4 SF 6 PF 8 C 10
    ASSISTS|Assists|Assists|PG 7 SG 4 SF 4 PF 3 C 3
    THREE_POINTERS_MADE|3-Pointers Made|3-PT Made|PG 3 SG 3 SF 2 PF 2
    POINTS_REBOUNDS_ASSISTS|Pts + Reb + Ast|Pts + Reb + Ast|PG 32 SG 28 SF 28 PF 28 C 29
    BLOCKS_STEALS|Blocks + Steals|Blk + Stl|SF 2 PF 2 C 3`,
  CBB: `
    FANTASY_POINTS|Fantasy Pts|Fantasy PTS|G 28 F 27 C 29
    POINTS|Points|Points|G 15 F 14 C 12
    REBOUNDS|Rebounds|Rebounds|G 4 F 7 C 8
    ASSISTS|Assists|Assists|G 4 F 2`,
  NFL: `
    FANTASY_POINTS|Fantasy Pts|Fantasy PTS|QB 19 RB 13 WR 12 TE 9
    PASSING_YARDS|Passing Yards|Passing Yds|QB 245
    PASSING_TOUCHDOWNS|Passing TDs|Passing TDs|QB 2
    RUSHING_YARDS|Rushing Yards|Rushing Yds|QB 22 RB 62
    RECEIVING_YARDS|Receiving Yards|Receiving Yds|RB 21 WR 61 TE 42
    RECEPTIONS|Receptions|Receptions|RB 3 WR 5 TE 4
    KICKING_POINTS|Kicking Points|Kicking PTS|K 8`,
  CFB: `
    FANTASY_POINTS|Fantasy Pts|Fantasy PTS|QB 22 RB 15 WR 13
    PASSING_YARDS|Passing Yards|Passing Yds|QB 255
    RUSHING_YARDS|Rushing Yards|Rushing Yds|QB 31 RB 78
    RECEIVING_YARDS|Receiving Yards|Receiving Yds|WR 66`,
  NFL_FULL_SEASON: `
    PASSING_YARDS|Passing Yards|Season Passing Yds|QB 3900
    RUSHING_YARDS|Rushing Yards|Season Rushing Yds|RB 980
    RECEIVING_YARDS|Receiving Yards|Season Receiving Yds|WR 1020 TE 690
    TOUCHDOWNS|Touchdowns|Season TDs|RB 9 WR 7 TE 5`,
  MLB: `
    FANTASY_POINTS|Fantasy Pts|Fantasy PTS|SP 17 C 7 1B 8 2B 7 3B 8 SS 8 OF 8
    STRIKEOUTS|Strikeouts|Strikeouts|SP 6 RP 1
    PITCHING_OUTS|Pitching Outs|Pitching Outs|SP 17 RP 3
    HITS_ALLOWED|Hits Allowed|Hits Allowed|SP 5
    HITS_RUNS_RBIS|Hits + Runs + RBIs|Hits + Runs + RBIs|C 2 1B 2 2B 2 3B 2 SS 2 OF 2
    TOTAL_BASES|Total Bases|Total Bases|C 1 1B 2 2B 1 3B 2 SS 2 OF 2`,
  NHL: `
    FANTASY_POINTS|Fantasy Pts|Fantasy PTS|C 7 W 6 D 5 G 8
    SHOTS_ON_GOAL|Shots On Goal|Shots On Goal|C 3 W 3 D 2
    POINTS|Points|Points|C 1 W 1 D 1
    SAVES|Saves|Saves|G 27
    GOALS_AGAINST|Goals Against|Goals Against|G 3`,
  UFC: `
    FANTASY_POINTS|Fantasy Pts|Fantasy PTS|* 74
    SIGNIFICANT_STRIKES|Significant Strikes|Sig. Strikes|* 52
    TAKEDOWNS|Takedowns|Takedowns|* 2
    FIGHT_TIME|Fight Time|Fight Time (Mins)|* 11`,
  PGA: `
    STROKES|Strokes|Strokes|* 70
    BIRDIES_OR_BETTER|Birdies Or Better|Birdies Or Better|* 4
    FAIRWAYS_HIT|Fairways Hit|Fairways Hit|* 9`,
};

/** "PG 21 SG 20" -> { PG: 21, SG: 20 } */
function readAverages(text: string) {
  const averages: Record<string, number> = {};
  // Words are taken strictly in pairs, so a code may start with a digit: "C 7 1B 8" gives { C: 7,
  // "1B": 8 }. A missing number shifts the pairs: "PG SG 20" gives PG the value NaN and loses SG.
  for (const [, position = "", average] of text.matchAll(/(\S+) (\S+)/g)) averages[position] = Number(average);
  return averages;
}

/**
 * A league without a table, such as SIMULATION, gets an empty list: splitting the empty default
 * gives one empty string, which the filter removes.
 */
const readStatistics = (table = ""): Statistic[] =>
  table
    .trim()
    .split("\n")
    .filter(Boolean)
    .map((line, index) => {
      // The bar separates the fields because names contain spaces and plus signs. A fifth field
      // would be ignored.
      const [key = "", name = "", label = "", averages = ""] = line.trim().split("|");
      // The order counts from 1 and comes from the line's place in the table, so moving a line
      // changes the display order.
      return { key, name, label, order: index + 1, averages: readAverages(averages) };
    });

/**
 * Used for codes that the league's own names below don't cover. C, G and F are missing here
 * because their meaning depends on the league.
 */
const positionNames: Record<string, string> = {
  PG: "Point Guards",
  SG: "Shooting Guards",
  SF: "Small Forwards",
  PF: "Power Forwards",
  QB: "Quarterbacks",
  RB: "Running Backs",
  WR: "Wide Receivers",
  TE: "Tight Ends",
  K: "Kickers",
  P: "Pitchers",
  "1B": "First Basemen",
  "2B": "Second Basemen",
  "3B": "Third Basemen",
  SS: "Shortstops",
  OF: "Outfielders",
  W: "Wings",
  D: "Defensemen",
};

/** Position codes that mean something else in another sport. */
const positionNamesByLeague: Partial<Record<League, Record<string, string>>> = {
  MLB: { C: "Catchers" },
  NHL: { G: "Goalies", C: "Centers" },
  NBA: { C: "Centers" },
  CBB: { G: "Guards", F: "Forwards", C: "Centers" },
};

/**
 * Keeps the order of the codes, so "All" comes first where it is written first. For MLB, "C" finds
 * "Catchers" in the league's own names, while "P" falls through to "Pitchers". An unknown code
 * gets an empty description, and an empty string gives no filters.
 */
const filtersOf = (league: League, positions: string): PositionFilter[] =>
  positions
    .split(" ")
    .filter(Boolean)
    .map((position) => ({
      __typename: "PositionFilter",
      position,
      label: position,
      positionDescription:
        position === "All" ? "All" : (positionNamesByLeague[league]?.[position] ?? positionNames[position] ?? ""),
    }));

/**
 * The 50 states and DC, 51 codes in all.
 */
const stateCodes =
  "AL AK AZ AR CA CO CT DC DE FL GA HI ID IL IN IA KS KY LA ME MD MA MI MN MS MO MT NE NV NH NJ NM NY NC ND OH OK OR PA RI SC SD TN TX UT VT VA WA WV WI WY".split(
    " ",
  );
/** The symbol for every place that isn't one of these states. College leagues aren't offered there. */
const OTHER_JURISDICTIONS = "UNKNOWN";
/** States that don't allow picks on college players. */
const statesWithoutCollege = ["OH", "NY", "MD", "VT"];

/**
 * Positions and line-ups are codes separated by single spaces. The two lists can differ: MLB
 * filters by "P", but its line-up has "SP" and "RP", the codes that its averages use.
 */
type LeagueFacts = {
  sport: Sport;
  label: string;
  color: string;
  /** The league's filter chips. */
  positions: string;
  /** The positions of the players offered per team, the best players first. */
  lineup: string;
  /**
   * Only the exception can be written: a league that leaves this out is enabled.
   */
  enabled?: false;
  isCollege?: true;
};

/**
 * The order of the keys sets each league's `order`, from 1 for NBA to 10 for SIMULATION. A
 * player's place in `lineup` becomes the last two digits of the id in `rosterOf`, and names are
 * derived from the id, so reordering a line-up changes who plays where.
 */
const facts: Record<League, LeagueFacts> = {
  NBA: {
    sport: "BASKETBALL",
    label: "NBA",
    color: "#17408B",
    positions: "All PG SG SF PF C",
    lineup: "PG SG SF PF C PG SF",
  },
  NFL: {
    sport: "AMERICAN_FOOTBALL",
    label: "NFL",
    color: "#013369",
    positions: "All QB RB WR TE K",
    lineup: "QB RB WR TE WR RB K",
  },
  MLB: {
    sport: "BASEBALL",
    label: "MLB",
    color: "#041E42",
    // The chip "P" finds all pitchers: starters ("SP") and relievers ("RP").
    positions: "All P C 1B 2B 3B SS OF",
    lineup: "SP SS OF 1B 3B C 2B RP",
  },
  NHL: { sport: "HOCKEY", label: "NHL", color: "#111111", positions: "All C W D G", lineup: "C W D G W C" },
  UFC: { sport: "MMA", label: "UFC", color: "#D20A0A", positions: "", lineup: "" },
  PGA: { sport: "GOLF", label: "PGA", color: "#00205B", positions: "", lineup: "" },
  CFB: {
    sport: "AMERICAN_FOOTBALL",
    label: "CFB",
    color: "#8C2633",
    positions: "All QB RB WR",
    lineup: "QB RB WR WR",
    isCollege: true,
  },
  CBB: {
    sport: "BASKETBALL",
    label: "CBB",
    color: "#0C5FA8",
    positions: "All G F C",
    lineup: "G F C G F",
    isCollege: true,
  },
  NFL_FULL_SEASON: {
    sport: "AMERICAN_FOOTBALL",
    label: "NFL Season",
    color: "#013369",
    positions: "All QB RB WR TE",
    lineup: "QB RB WR TE",
  },
  SIMULATION: { sport: "BASEBALL", label: "Simulation", color: "#4B4B4B", positions: "", lineup: "", enabled: false },
};

/**
 * `config` has the schema's type. The line-up and statistics stay outside it, for the code that
 * creates players and lines.
 */
type LeagueRecord = { config: LeagueConfig; sport: Sport; lineup: string[]; statistics: Statistic[] };

/**
 * `Object.keys` returns plain strings. The cast holds because `facts` is typed to have exactly the
 * leagues as its keys.
 */
const codes = Object.keys(facts) as League[];

export const leagues = Object.fromEntries(
  codes.map((league, index): [League, LeagueRecord] => {
    const { sport, label, color, positions, lineup, enabled = true, isCollege = false } = facts[league];
    // A college league is offered in 47 places: 51 codes less the four states above. The others
    // get all 51 and "UNKNOWN", which makes 52.
    const offeredIn = isCollege
      ? stateCodes.filter((state) => !statesWithoutCollege.includes(state))
      : [...stateCodes, OTHER_JURISDICTIONS];
    return [
      league,
      {
        sport,
        lineup: lineup.split(" ").filter(Boolean),
        statistics: readStatistics(statisticTables[league]),
        config: {
          __typename: "LeagueConfig",
          league,
          label,
          enabled,
          order: index + 1,
          playerProfileBackgroundColor: color,
          icon: `/services/pictures/leagues/${league}.svg`,
          jurisdictions: offeredIn.map((symbol) => ({ __typename: "Jurisdiction", symbol })),
          positionFilters: filtersOf(league, positions),
        },
      },
    ];
  }),
) as Record<League, LeagueRecord>;
