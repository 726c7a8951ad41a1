/*
 * Offers markets on single players, each built from a row of a table by league. playerOffers pairs
 * the league's rows with the players of both teams, keeps those whose position has the row's
 * statistic, and lets offerOn turn each pair into an offer. There the row's fields choose the
 * form: asks gives a yes/no list, milestone a round threshold, and neither an over/under line. The
 * last two are placed by the median of the simulated endings, and the same reader then decides the
 * winner.
 */
import { leagues, usualOf } from "../picks/leagues.ts";
import { rosterOf } from "../picks/players.ts";
import type { Forecast } from "../sports/forecast.ts";
import { statisticReader } from "../sports/games/statistics.ts";
import type { Match } from "../sports/matches.ts";
import type { LeagueName, Team } from "../sports/teams.ts";
import type { Offer, Player } from "./offer.ts";

/**
 * asks is tested before milestone, so a row with both would ignore its milestone.
 */
type Kind = {
  code: string;
  /** The key of a statistic in Picks. Only positions that have it are offered. */
  statistic: string;
  /** The statistic that is counted instead. */
  counts?: string;
  /** The market's parameter that holds the milestone. */
  milestone?: "milestone" | "milestone_yards";
  /** A yes/no market, or a single option if "no" isn't offered. */
  asks?: ("YES" | "NO")[];
};

/**
 * A new row is enough for a market on one statistic. PLAYER_DOUBLE_DOUBLE is special: offerOn
 * recognises the code and counts three statistics, so the row's own only decides who is offered.
 */
const kinds: Record<LeagueName, Kind[]> = {
  NBA: [
    { code: "PLAYER_POINT_OVER_UNDER", statistic: "POINTS" },
    { code: "PLAYER_REBOUND_OVER_UNDER", statistic: "REBOUNDS" },
    { code: "PLAYER_ASSIST_OVER_UNDER", statistic: "ASSISTS" },
    { code: "PLAYER_POINTS_MILESTONE", statistic: "POINTS", milestone: "milestone" },
    { code: "PLAYER_DOUBLE_DOUBLE", statistic: "REBOUNDS", asks: ["YES", "NO"] },
  ],
  NFL: [
    { code: "PLAYER_PASSING_YARDS_OVER_UNDER", statistic: "PASSING_YARDS" },
    { code: "PLAYER_RUSHING_YARDS_OVER_UNDER", statistic: "RUSHING_YARDS" },
    { code: "PLAYER_RECEIVING_YARDS_OVER_UNDER", statistic: "RECEIVING_YARDS" },
    { code: "PLAYER_PASSING_YARDS_MILESTONE", statistic: "PASSING_YARDS", milestone: "milestone_yards" },
    { code: "PLAYER_ANYTIME_TOUCHDOWN_SCORER", statistic: "RECEIVING_YARDS", counts: "TOUCHDOWNS", asks: ["YES"] },
  ],
  MLB: [
    { code: "PLAYER_STRIKEOUT_OVER_UNDER", statistic: "STRIKEOUTS" },
    { code: "PLAYER_BASES_OVER_UNDER", statistic: "TOTAL_BASES" },
    { code: "PLAYER_HOME_RUN", statistic: "TOTAL_BASES", counts: "HOME_RUNS", asks: ["YES", "NO"] },
  ],
  NHL: [
    { code: "PLAYER_POINT_OVER_UNDER", statistic: "POINTS" },
    { code: "PLAYER_ANYTIME_GOALSCORER", statistic: "SHOTS_ON_GOAL", counts: "GOALS", asks: ["YES"] },
  ],
};

/**
 * Follows the reader's own parameters, so that offerOn can take league, side, place and key as one
 * tuple.
 */
type StatisticId = Parameters<typeof statisticReader>;

/** Returns the median of a statistic over all simulated endings. */
function medianOf({ endings }: Forecast, read: ReturnType<typeof statisticReader>) {
  const all = endings.map(({ statistics }) => read(statistics)).sort((one, other) => one - other);
  // Takes the upper middle value if the number of endings is even, and 0 if there are none.
  return all[Math.floor(all.length / 2)] ?? 0;
}

/** Returns the winning option's index: 0 if the statistic reaches the threshold, otherwise 1. */
const winnerByThreshold = (read: ReturnType<typeof statisticReader>, threshold: number): Offer["winner"] => {
  // Number turns the comparison into a place: against a threshold of 25, a count of 25 gives 0 and
  // 24 gives 1. Where YES is the only option, 1 matches no outcome, which means that it has lost.
  return ({ statistics }) => Number(read(statistics) < threshold);
};

function offerOn(player: Player, outlook: Forecast, [league, side, lineupIndex, key]: StatisticId, kind: Kind): Offer {
  const { code, milestone, asks } = kind;
  const read = statisticReader(league, side, lineupIndex, key);
  const about = { category: "player_props", code, player } as const;
  if (asks) {
    const doubleDoubleStatistics = ["POINTS", "REBOUNDS", "ASSISTS"].map((statisticKey) =>
      statisticReader(league, side, lineupIndex, statisticKey),
    );
    // Counts how many of the three reach ten: 12, 10 and 3 make two, which gives 0, YES; 30, 9 and
    // 9 make one, which gives 1, NO.
    const isDoubleDouble: Offer["winner"] = ({ statistics }) =>
      Number(doubleDoubleStatistics.filter((statistic) => statistic(statistics) >= 10).length < 2);
    return {
      ...about,
      layout: "player_prop_list",
      outcomes: asks.map((response) => ({ code: response })),
      winner: code === "PLAYER_DOUBLE_DOUBLE" ? isDoubleDouble : winnerByThreshold(read, 1),
    };
  }
  // Comes after the asks branch, whose thresholds are fixed and need no simulated endings.
  const median = medianOf(outlook, read);
  const standard = { ...about, layout: "player_prop_standard" };
  if (!milestone) {
    // The lowest line is 0.5, even for a median of 0. A median of 7 gives 6.5, so the median
    // itself counts as OVER.
    const line = Math.max(1, Math.ceil(median)) - 0.5;
    return {
      ...standard,
      line,
      outcomes: [{ code: "OVER" }, { code: "UNDER" }],
      winner: winnerByThreshold(read, line),
    };
  }
  const step = median > 100 ? 50 : 5;
  // Steps are 5 up to a median of 100 and 50 above it: 98 gives 100, while 101 gives 150. The
  // lowest milestone is 5.
  const threshold = Math.max(1, Math.ceil(median / step)) * step;
  return {
    ...standard,
    params: { [milestone]: threshold },
    outcomes: [{ code: "YES" }, { code: "NO" }],
    winner: winnerByThreshold(read, threshold),
  };
}

/**
 * Must return the whole roster in order, because a player's place in this list becomes the
 * lineupIndex by which the statistics are read.
 */
const playersOf = (league: LeagueName, team: Team): Player[] =>
  rosterOf(league, team.id).map(({ id, firstName, lastName, position }) => ({
    id,
    first_name: firstName,
    last_name: lastName,
    position: position ?? "",
    team,
  }));

/** Returns the player markets of a match. */
export function playerOffers({ league: { name }, away, home }: Match, outlook: Forecast): Offer[] {
  const teams = [
    ["away", away],
    ["home", home],
  ] as const;
  return kinds[name].flatMap((kind) => {
    // Eligibility goes by statistic, not by counts: PLAYER_HOME_RUN is offered by TOTAL_BASES but
    // decided by HOME_RUNS. If the league lacks the statistic, the row yields no offers.
    const offered = leagues[name].statistics.find(({ key }) => key === kind.statistic);
    return teams.flatMap(([side, team]) =>
      playersOf(name, team).flatMap((player, lineupIndex) =>
        offered && usualOf(offered, player.position)
          ? offerOn(player, outlook, [name, side, lineupIndex, kind.counts ?? kind.statistic], kind)
          : [],
      ),
    );
  });
}
