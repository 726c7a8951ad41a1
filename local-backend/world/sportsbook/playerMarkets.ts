/*
 * Builds the player markets of a match as templates, with lines and milestones taken from
 * simulated endings. playerMarkets goes through the league's list of markets for both line-ups,
 * skips players whose position lacks the required statistic, and hands describe a reader bound to
 * one player. Line and milestone markets use that reader twice: on the endings, to find the
 * player's median, and inside getWinningIndex, to decide the market from a game's totals. Markets
 * on at least one, or on a double-double, have fixed thresholds and ignore the forecast.
 */
import { averageForPosition, leagues } from "../picks/leagues.ts";
import { rosterOf } from "../picks/players.ts";
import type { Forecast } from "../sports/forecast.ts";
import type { GameTotals } from "../sports/games/gameTotals.ts";
import { statisticReader } from "../sports/games/statistics.ts";
import type { Match } from "../sports/matches.ts";
import type { LeagueName, Team } from "../sports/teams.ts";
import type { MarketTemplate, Player } from "./marketTemplate.ts";

type ReadStatistic = (totals: GameTotals) => number;

/** Returns a function that reads one of the player's statistics: "POINTS". */
type ReaderFor = (statistic: string) => ReadStatistic;

/**
 * requiredStatistic decides who is offered, while describe may count something else: touchdowns
 * are counted for players who have RECEIVING_YARDS.
 */
type PlayerMarket = {
  code: string;
  /** Only players whose position has this statistic in Picks are offered. */
  requiredStatistic: string;
  /**
   * This is called without its object, so an implementation must not rely on `this`.
   */
  describe: (
    readerFor: ReaderFor,
    forecast: Forecast,
  ) => Pick<MarketTemplate, "layout" | "line" | "params" | "outcomes" | "getWinningIndex">;
};

/** Returns the median of a statistic over all simulated endings. */
function medianOf({ endings }: Forecast, read: ReadStatistic) {
  // Sorts the new array that map returns, so endings keeps its order. The comparator is needed
  // because sort compares numbers as text by default.
  const values = endings.map(read).sort((one, other) => one - other);
  // An even number of endings gives the upper of the two middle values: 10, 20, 30 and 40 give 30.
  // No endings at all give 0.
  return values[Math.floor(values.length / 2)] ?? 0;
}

/** The first outcome wins if the statistic reaches the threshold, otherwise the second one. */
const firstWinsFrom =
  (threshold: number, read: ReadStatistic): MarketTemplate["getWinningIndex"] =>
  (totals) =>
    read(totals) >= threshold ? 0 : 1;

const overUnder = (code: string, statistic: string): PlayerMarket => ({
  code,
  requiredStatistic: statistic,
  describe(readerFor, forecast) {
    const read = readerFor(statistic);
    // Ends in .5 so that a whole count can't tie, and never falls below 0.5. A median of 24 gives
    // 23.5, so 24 is OVER and 23 is UNDER.
    const line = Math.max(1, Math.ceil(medianOf(forecast, read))) - 0.5;
    return {
      layout: "player_prop_standard",
      line,
      outcomes: [{ code: "OVER" }, { code: "UNDER" }],
      getWinningIndex: firstWinsFrom(line, read),
    };
  },
});

/** A market on a round number: 25 points. `param` is the market's parameter that holds it. */
const milestone = (code: string, statistic: string, param: "milestone" | "milestone_yards"): PlayerMarket => ({
  code,
  requiredStatistic: statistic,
  describe(readerFor, forecast) {
    const read = readerFor(statistic);
    const median = medianOf(forecast, read);
    const step = median > 100 ? 50 : 5;
    // Rounds the median up to a full step, and to one step at least: 23 gives 25, 240 gives 250
    // and 0 gives 5. A median already on a step stays there.
    const threshold = Math.max(1, Math.ceil(median / step)) * step;
    return {
      layout: "player_prop_standard",
      params: { [param]: threshold },
      outcomes: [{ code: "YES" }, { code: "NO" }],
      getWinningIndex: firstWinsFrom(threshold, read),
    };
  },
});

/** A market on whether the player gets at least one. Some have no option for "no". */
const atLeastOne = (
  code: string,
  {
    statistic,
    requiredStatistic,
    outcomes,
  }: { statistic: string; requiredStatistic: string; outcomes: ("YES" | "NO")[] },
): PlayerMarket => ({
  code,
  requiredStatistic,
  // With YES as the single outcome, the index 1 for a player who gets none points past the end of
  // the list.
  describe: (readerFor) => ({
    layout: "player_prop_list",
    outcomes: outcomes.map((outcome) => ({ code: outcome })),
    getWinningIndex: firstWinsFrom(1, readerFor(statistic)),
  }),
});

/** A market on whether the player gets ten or more in two of these statistics. */
const doubleDouble: PlayerMarket = {
  code: "PLAYER_DOUBLE_DOUBLE",
  requiredStatistic: "REBOUNDS",
  describe(readerFor) {
    const readers = ["POINTS", "REBOUNDS", "ASSISTS"].map(readerFor);
    return {
      layout: "player_prop_list",
      outcomes: [{ code: "YES" }, { code: "NO" }],
      // 12 points, 10 rebounds and 3 assists make two readers pass, which gives 0, YES. Exactly
      // ten is enough.
      getWinningIndex: (totals) => (readers.filter((read) => read(totals) >= 10).length >= 2 ? 0 : 1),
    };
  },
};

/**
 * Templates come out in the order of these lists. A requiredStatistic that isn't among the
 * league's statistics in Picks drops its market for all players without an error.
 */
const marketsByLeague: Record<LeagueName, PlayerMarket[]> = {
  NBA: [
    overUnder("PLAYER_POINT_OVER_UNDER", "POINTS"),
    overUnder("PLAYER_REBOUND_OVER_UNDER", "REBOUNDS"),
    overUnder("PLAYER_ASSIST_OVER_UNDER", "ASSISTS"),
    milestone("PLAYER_POINTS_MILESTONE", "POINTS", "milestone"),
    doubleDouble,
  ],
  NFL: [
    overUnder("PLAYER_PASSING_YARDS_OVER_UNDER", "PASSING_YARDS"),
    overUnder("PLAYER_RUSHING_YARDS_OVER_UNDER", "RUSHING_YARDS"),
    overUnder("PLAYER_RECEIVING_YARDS_OVER_UNDER", "RECEIVING_YARDS"),
    milestone("PLAYER_PASSING_YARDS_MILESTONE", "PASSING_YARDS", "milestone_yards"),
    atLeastOne("PLAYER_ANYTIME_TOUCHDOWN_SCORER", {
      statistic: "TOUCHDOWNS",
      requiredStatistic: "RECEIVING_YARDS",
      outcomes: ["YES"],
    }),
  ],
  MLB: [
    overUnder("PLAYER_STRIKEOUT_OVER_UNDER", "STRIKEOUTS"),
    overUnder("PLAYER_BASES_OVER_UNDER", "TOTAL_BASES"),
    atLeastOne("PLAYER_HOME_RUN", {
      statistic: "HOME_RUNS",
      requiredStatistic: "TOTAL_BASES",
      outcomes: ["YES", "NO"],
    }),
  ],
  NHL: [
    overUnder("PLAYER_POINT_OVER_UNDER", "POINTS"),
    atLeastOne("PLAYER_ANYTIME_GOALSCORER", {
      statistic: "GOALS",
      requiredStatistic: "SHOTS_ON_GOAL",
      outcomes: ["YES"],
    }),
  ],
};

/** Returns a team's players in the order of its line-up. */
const playersOf = (league: LeagueName, team: Team): Player[] =>
  rosterOf(league, team.id).map(({ id, firstName, lastName, position }) => ({
    id,
    first_name: firstName,
    last_name: lastName,
    position: position ?? "",
    team,
  }));

/** Returns the player markets of a match. */
export function playerMarkets(match: Match, forecast: Forecast): MarketTemplate[] {
  const league = match.league.name;
  const templates: MarketTemplate[] = [];
  for (const { code, requiredStatistic, describe } of marketsByLeague[league]) {
    const statistic = leagues[league].statistics.find(({ key }) => key === requiredStatistic);
    for (const side of ["away", "home"] as const)
      for (const [lineupIndex, player] of playersOf(league, match[side]).entries()) {
        // Compares with undefined, so that an average of 0 still counts as having the statistic.
        const hasStatistic = statistic && averageForPosition(statistic, player.position) !== undefined;
        if (!hasStatistic) continue;
        // Ties the reader to league, side and place, so that a market only has to name a
        // statistic. lineupIndex counts skipped players too, since it is the place in the whole
        // roster.
        const readerFor: ReaderFor = (key) => {
          const read = statisticReader(league, side, lineupIndex, key);
          return ({ statistics }) => read(statistics);
        };
        templates.push({ category: "player_props", code, player, ...describe(readerFor, forecast) });
      }
  }
  return templates;
}
