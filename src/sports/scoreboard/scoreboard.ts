import type { EventDetails, InningDetails } from "../live/eventDetails";

/** The sports with their own rules, under the names that events use. */
export const ScoreboardSports = {
  ICE_HOCKEY: "Ice Hockey",
  BASEBALL: "Baseball",
  AMERICAN_FOOTBALL: "American Football",
  BASKETBALL: "Basketball",
} as const;

const { ICE_HOCKEY, BASEBALL, AMERICAN_FOOTBALL, BASKETBALL } = ScoreboardSports;

export type ScoreColumn = {
  /**
   * The feed's name for the period, an inning's number, or "T", "R" and "H" for totals. Undefined for periods
   * that the feed lacks.
   */
  periodNumber?: string;
  awayScore?: number;
  homeScore?: number;
  /** The feed's name for the sport. */
  type?: string;
  /** The column's heading. */
  label?: string;
};

const quarters = ["FIRST_PERIOD", "SECOND_PERIOD", "THIRD_PERIOD", "FOURTH_PERIOD"];

const REGULAR_INNINGS = 9;

/** The periods without overtime. */
const regularPeriods: Record<string, string[]> = {
  [BASKETBALL]: quarters,
  [ICE_HOCKEY]: quarters.slice(0, 3),
  [AMERICAN_FOOTBALL]: ["PERIOD_1", "PERIOD_2", "PERIOD_3", "PERIOD_4"],
  [BASEBALL]: ["1", "2", "3", "4", "5", "6", "7", "8", "9"],
};

/** College basketball has two halves instead of four quarters. */
const isCollegeBasketball = (sport: string, league?: string) => sport === BASKETBALL && league === "NCAA";

const getBreakdownPeriods = (sport: string, league?: string) =>
  isCollegeBasketball(sport, league) ? quarters.slice(0, 2) : (regularPeriods[sport] ?? []);

/** The breaks of a game, each with the index of the column before it. In basketball, these are the breaks between quarters. */
const columnsBeforeBreaks: Record<string, Record<string, number>> = {
  [AMERICAN_FOOTBALL]: { HALF_TIME: 1, AT_HALF_TIME: 1, NORMAL_TIME_COMPLETED: 3 },
  [BASKETBALL]: { BEFORE_SECOND_PERIOD: 0, HALF_TIME: 1, BEFORE_FOURTH_PERIOD: 2, BEFORE_OVERTIME: 3 },
  [ICE_HOCKEY]: {
    BEFORE_SECOND_PERIOD: 0,
    BEFORE_THIRD_PERIOD: 1,
    BEFORE_OVERTIME: 2,
    BEFORE_PENALTY_SHOOTOUT: 3,
  },
};

const columnsBeforeCollegeBreaks: Record<string, number> = {
  BEFORE_SECOND_PERIOD: 0,
  HALF_TIME: 0,
  BEFORE_OVERTIME: 1,
};

/** Returns the index of the column that was played last if the game is in a break, else -1. */
function getPeriodIndexBeforeBreak(sport: string, league?: string, periodName = "") {
  const columns = isCollegeBasketball(sport, league) ? columnsBeforeCollegeBreaks : columnsBeforeBreaks[sport];
  return columns?.[periodName] ?? -1;
}

/** Returns the index of a period's column. -1 if it has none, undefined without columns. */
export const getActivePeriodIndex = (columns: ScoreColumn[] | undefined, periodName: string | undefined) =>
  columns?.findIndex(({ periodNumber }) => !!periodName && periodNumber === periodName);

const isShootout = ({ periodNumber = "" }: ScoreColumn) => periodNumber.includes("SHOOTOUT");
const isOvertime = (column: ScoreColumn) => isShootout(column) || !!column.periodNumber?.includes("OVERTIME");

/** "OVERTIME_1" -> "OT", "OVERTIME_2" -> "2OT" */
function getPeriodLabel(periodName = "") {
  const count = Number(periodName.match(/OVERTIME_(\d+)/)?.[1] ?? 1);
  return count === 1 ? "OT" : `${count}OT`;
}

/** Returns the label of an overtime's column. Undefined if it has none. */
function labelOvertime(column: ScoreColumn, index: number, sport: string, columns: ScoreColumn[]) {
  if (sport === BASEBALL) return String(index + 1);
  if (sport === AMERICAN_FOOTBALL || sport === BASKETBALL) return getPeriodLabel(column.periodNumber);
  if (sport !== ICE_HOCKEY) return undefined;
  if (isShootout(column)) return "SO";
  return columns.some(isShootout) ? undefined : getPeriodLabel(column.periodNumber);
}

/**
 * Labels the columns, and removes overtimes that aren't played: the feed lists some in advance. During a game,
 * overtimes show up to the current one. Afterwards the first one shows, and others if the score was tied before them.
 */
function labelPeriodsAndFilterOvertime(columns: ScoreColumn[], sport: string, activeIndex: number, isTied: boolean) {
  const isInPlay = activeIndex >= 0;
  const shown: ScoreColumn[] = [];
  let awayTotal = 0;
  let homeTotal = 0;
  for (const [index, column] of columns.entries()) {
    awayTotal += column.awayScore ?? 0;
    homeTotal += column.homeScore ?? 0;
    const isOvertimeColumn = sport === BASEBALL ? index >= REGULAR_INNINGS : isOvertime(column);
    if (!isOvertimeColumn) {
      shown.push({ ...column, label: String(index + 1) });
      continue;
    }
    if (isInPlay && activeIndex < index) break;
    const label = labelOvertime(column, index, sport, columns);
    if (!label) continue;
    shown.push({ ...column, label });
    // A game of American football can end tied, after a single overtime.
    const hasEndedTied = sport === AMERICAN_FOOTBALL && isTied;
    const isTiedSoFar = awayTotal === homeTotal;
    const isNextOvertimePlayed = isInPlay ? activeIndex > index : isTiedSoFar && !hasEndedTied;
    if (!isNextOvertimePlayed) break;
  }
  return shown;
}

/**
 * Adds the regular periods that the feed lacks, and removes the scores of those that haven't begun. `activeIndex` is the index of the
 * current period in `grid`. During a break it is the index of the period before, and after the game -1.
 */
function mapGridAndFillEmptyColumns(
  grid: ScoreColumn[],
  sport: string,
  league: string | undefined,
  activeIndex: number,
  isTied: boolean,
) {
  const periods = getBreakdownPeriods(sport, league);
  const regular = periods.map((period): ScoreColumn => {
    const index = grid.findIndex(({ periodNumber }) => periodNumber === period);
    const isUpcoming = activeIndex >= 0 && index > activeIndex;
    return { ...grid[index], ...(isUpcoming && { awayScore: undefined, homeScore: undefined }) };
  });
  const others = grid.filter(({ periodNumber = "" }) => !periods.includes(periodNumber));
  // Once an overtime is played, `grid` has all regular periods. So `activeIndex` is right for these columns, too.
  return labelPeriodsAndFilterOvertime([...regular, ...others], sport, activeIndex, isTied);
}

function mapPeriodScoresToScoreGrid(details: EventDetails, sport: string, league?: string): ScoreColumn[] {
  const { period_scores = [], period_name, away_score, home_score } = details;
  const grid = period_scores.map((score) => ({
    periodNumber: score.period_number,
    awayScore: score.away_score,
    homeScore: score.home_score,
    type: score.type,
  }));
  const periodIndex = grid.findIndex(({ periodNumber }) => periodNumber === period_name);
  const activeIndex = periodIndex >= 0 ? periodIndex : getPeriodIndexBeforeBreak(sport, league, period_name);
  return mapGridAndFillEmptyColumns(grid, sport, league, activeIndex, away_score === home_score);
}

function mapInningsToScoreGrid(
  sport: string,
  league: string | undefined,
  innings: Record<string, InningDetails>,
  currentInning: number,
): ScoreColumn[] {
  const numbers = Object.keys(innings).sort((one, other) => Number(one) - Number(other));
  // The feed calls the home team `team_a`.
  const grid = numbers.map((number) => ({
    periodNumber: number,
    awayScore: innings[number]?.runs?.team_b,
    homeScore: innings[number]?.runs?.team_a,
  }));
  const activeIndex = numbers.indexOf(String(currentInning));
  // Whether the game is tied only matters in American football.
  return mapGridAndFillEmptyColumns(grid, sport, league, activeIndex, /* isTied */ false);
}

/** Returns the columns of a game, one per period. */
export function getScoreboard(sport: string, league?: string, details?: EventDetails): ScoreColumn[] {
  if (sport === BASEBALL) {
    const { inning_details, current_inning } = details?.sport_specific ?? {};
    return inning_details && current_inning ? mapInningsToScoreGrid(sport, league, inning_details, current_inning) : [];
  }
  return details?.period_scores?.length ? mapPeriodScoresToScoreGrid(details, sport, league) : [];
}

/** Returns the column of the total, or in baseball those of the runs and hits. */
export function getFinalScoreColumns(details: EventDetails, sport: string): ScoreColumn[] {
  const { away_score: awayScore, home_score: homeScore, period_scores, sport_specific } = details;
  const type = period_scores?.[0]?.type ?? "";
  if (sport !== BASEBALL) return [{ periodNumber: "T", awayScore, homeScore, type }];
  const hits = sport_specific?.match_hits;
  return [
    { periodNumber: "R", awayScore, homeScore, type },
    { periodNumber: "H", awayScore: hits?.team_b ?? 0, homeScore: hits?.team_a ?? 0, type },
  ];
}
