import { type Random, seededRandom } from "../random.ts";
import type { GameTotals } from "../sports/games/gameTotals.ts";
import { averageForPosition, type Statistic } from "./leagues.ts";
import { anOption, aProjection } from "./records.ts";
import type { Outcome, Player, Projection, ProjectionType } from "./schema.ts";

/** A projection with the back end's own data. */
export type Line = Projection & {
  /** The line's value before the game. */
  openingValue: number;
  /** The value of the regular line of the same statistic before the game. */
  regularOpeningValue: number;
  /** How many twentieths of the game were left when the line was last moved. */
  twentiethsLeft: number;
  /** Suspended until a test or developer reopens it. */
  isSuspendedManually: boolean;
  /** Whether the game has nearly decided the line. */
  isNearlyDecided: boolean;
};

type StatisticReaders = {
  /** Returns a player's statistic at the time when this share of the game is left. */
  read: (remainingShare: number) => number;
  /** Returns it at one of the game's possible endings. */
  readFinal?: (ending: GameTotals) => number;
};
const statisticReaders = new WeakMap<Line, StatisticReaders>();

/** The value that More and Less refer to. All types except the regular one have their own value. */
export const lineValueOf = ({ type, value, nonRegularValue }: Pick<Projection, "type" | "value" | "nonRegularValue">) =>
  (type === "REGULAR" ? value : nonRegularValue) ?? 0;

export function setLineValue(line: Projection, value: number) {
  if (line.type === "REGULAR") line.value = value;
  else line.nonRegularValue = value;
}

/** Sets the values of the regular line and of this one. The percentage on the line's badge follows from them. */
function setValues(line: Line, regularValue: number, lineValue: number) {
  line.value = regularValue;
  setLineValue(line, lineValue);
  if (line.nonRegularPercentage !== null) line.nonRegularPercentage = Math.round((lineValue / regularValue - 1) * 100);
}

/** Moves a line to this value. During the game, the difference shrinks with the time that is left. */
export function moveLine(line: Line, value: number) {
  line.openingValue += value - lineValueOf(line);
  setLineValue(line, value);
}

/** Moves a line together with the regular line of its statistic. */
export function moveWithRegularLine(line: Line, step: number) {
  line.openingValue += step;
  line.regularOpeningValue += step;
  setValues(line, (line.value ?? 0) + step, lineValueOf(line) + step);
}

/** Changes a line's type. A line that was regular keeps its value. One that becomes regular gets the regular line's value. */
export function setLineType(line: Line, type: ProjectionType) {
  line.nonRegularValue = lineValueOf(line);
  line.type = type;
  if (type === "REGULAR") line.openingValue = line.regularOpeningValue;
}

/** Returns a value that can't be tied: 20.2 -> 19.5. */
const toHalf = (value: number) => Math.max(0.5, Math.round(value) - 0.5);

/** Rounds the difference between two lines. It is at least 1, unless there is none. */
const toSteps = (difference: number) => Math.sign(difference) * Math.max(1, Math.round(Math.abs(difference)));

/** A line that isn't regular. `percentage` is its approximate difference from the regular one. */
type Alternate = { type: ProjectionType; percentage: number | null; outcomes: Outcome[] };

/** Sets of lines with other types. A player gets one of the sets beside the regular lines. */
const alternates: Alternate[][] = [
  [{ type: "SPECIAL", percentage: -25, outcomes: ["MORE"] }],
  [
    { type: "BOOSTED", percentage: 20, outcomes: ["MORE"] },
    { type: "EDGE_1", percentage: 10, outcomes: ["LESS"] },
  ],
  [{ type: "SPECIAL", percentage: 20, outcomes: ["LESS"] }],
  [{ type: "ANCHOR", percentage: -40, outcomes: ["MORE"] }],
  [{ type: "MINI_BOOSTED", percentage: 10, outcomes: ["MORE"] }],
  [{ type: "EDGE_2", percentage: -15, outcomes: ["MORE"] }],
  [{ type: "SUPER_BOOSTED", percentage: 30, outcomes: ["MORE"] }],
  [{ type: "FREE_PICK", percentage: -60, outcomes: ["MORE"] }],
];

/** Whether a statistic is the same for all players of an event: a fight lasts as long for both fighters. */
export const isSharedByPlayers = (key: string) => key === "FIGHT_TIME";

type PlayerInEvent = {
  eventId: string;
  player: Player;
  statistics: Statistic[];
  /** The best players come first. */
  lineupIndex: number;
  /** The number of players in the team, or in the tournament. */
  lineupSize: number;
  /**
   * In a showcase the players have alternate lines, except one with a single line. All lines of another are suspended.
   */
  isShowcase: boolean;
  /** Returns the player's average and actual statistic, if the game is simulated. */
  getGameStatistic?: (key: string) => StatisticReaders & { average: number };
};

/** The line-up indexes of the two exceptions in a showcase. */
const playerWithSingleLine = 5;
const playerWithSuspendedLines = 4;

type NewLine = {
  /** The event's id, the player's id and the statistic's key, which identify the market. */
  marketKey: string;
  statistic: Statistic;
  /** The value of the regular line. */
  regularValue: number;
  readers: StatisticReaders;
  /** By default the line is regular. */
  alternate?: Alternate;
};

const regular: Alternate = { type: "REGULAR", percentage: null, outcomes: ["MORE", "LESS"] };

function createLine({ marketKey, statistic, regularValue, readers, alternate = regular }: NewLine): Line {
  const { type, percentage, outcomes } = alternate;
  const marketId = `${marketKey}:${type}`;
  const difference = (regularValue * (percentage ?? 0)) / 100;
  // Golf scores vary little: nobody plays a round in 40 strokes.
  const lineValue = regularValue + toSteps(statistic.key === "STROKES" ? difference / 10 : difference);
  const { key, name, label, order } = statistic;
  const line: Line = {
    ...aProjection(),
    marketId,
    type,
    key,
    name,
    label,
    order,
    nonRegularPercentage: percentage,
    nonRegularValue: null,
    allowedOptions: outcomes.map((outcome) => anOption(outcome, `${marketId}:${outcome}`)),
    openingValue: lineValue,
    regularOpeningValue: regularValue,
    twentiethsLeft: 20,
    isSuspendedManually: false,
    isNearlyDecided: false,
  };
  setValues(line, regularValue, lineValue);
  statisticReaders.set(line, readers);
  return line;
}

/** By how much a golfer's result can differ from the expected one, as a share of it. A round has only 14 fairways. */
const golfDeviations: Record<string, number> = { STROKES: 0.06, FAIRWAYS_HIT: 0.2 };

/** Without a simulated game, the final value is random and reached at a steady pace. */
function inventStatistic(random: Random, { key }: Statistic, expectedValue: number): StatisticReaders {
  const deviation = (golfDeviations[key] ?? 0.6) * (random() + random() - 1);
  const result = expectedValue * (1 + deviation);
  const finalValue = key === "FANTASY_POINTS" ? result : Math.round(result);
  return { read: (remainingShare) => finalValue * (1 - remainingShare) };
}

/** Returns a player's lines in an event, always the same for the same ids. */
export function createLines(playerInEvent: PlayerInEvent): Line[] {
  const { eventId, player, statistics, lineupIndex, lineupSize, isShowcase, getGameStatistic } = playerInEvent;
  const playerRandom = seededRandom(`${eventId} ${player.id}`);
  // The many players of a tournament are closer to each other than those of a team.
  const talentStep = Math.min(0.06, 0.5 / lineupSize);
  const playerTalent = 1.2 - lineupIndex * talentStep + (playerRandom() - 0.5) * 0.2;
  const hasAlternates = isShowcase || playerRandom() < 0.3;
  const playerAlternates = alternates[lineupIndex % alternates.length] ?? [];
  const lines: Line[] = [];
  for (const statistic of statistics) {
    const positionAverage = averageForPosition(statistic, player.position ?? "");
    if (positionAverage === undefined) continue;
    const isShared = isSharedByPlayers(statistic.key);
    const random = isShared ? seededRandom(`${eventId} ${statistic.key}`) : playerRandom;
    const talent = isShared ? 0.8 + random() * 0.4 : playerTalent;
    const gameStatistic = getGameStatistic?.(statistic.key);
    // In golf, fewer strokes are better, and they vary little.
    const playerAverage = positionAverage * (statistic.key === "STROKES" ? talent ** -0.05 : talent);
    const expectedValue = gameStatistic?.average ?? playerAverage;
    // A whole number allows a tie.
    const isWholeNumber = positionAverage > 4 && random() < 0.12;
    const regularValue = isWholeNumber ? Math.round(expectedValue) : toHalf(expectedValue);
    const newLine = {
      marketKey: `${eventId}:${player.id}:${statistic.key}`,
      statistic,
      regularValue,
      readers: gameStatistic ?? inventStatistic(random, statistic, regularValue),
    };
    const isFirst = lines.length === 0;
    lines.push(createLine(newLine));
    if (isFirst && hasAlternates && regularValue > 1)
      lines.push(...playerAlternates.map((alternate) => createLine({ ...newLine, alternate })));
  }
  if (isShowcase && lineupIndex === playerWithSingleLine) return lines.slice(0, 1);
  if (isShowcase && lineupIndex === playerWithSuspendedLines)
    for (const line of lines) {
      line.isSuspendedManually = true;
      line.marketStatus = "SUSPENDED";
    }
  return lines;
}

/** The values that users see of a line. */
const shownValues = ({ currentValue, marketStatus, value, nonRegularValue }: Line) =>
  [currentValue, marketStatus, value, nonRegularValue].join();

/** A line is suspended when one of its outcomes has become likelier than this. */
const maxProbability = 0.85;

/** Adapts a line to what the player still gets on average in the possible endings of the game. */
function followGame(line: Line, remainingShare: number, endings: GameTotals[]) {
  const { read, readFinal } = statisticReaders.get(line) ?? {};
  if (!read || !readFinal) return;
  const statistic = read(remainingShare);
  const finalValues = endings.map(readFinal);
  const average = finalValues.reduce((sum, value) => sum + value, 0) / finalValues.length;
  const nextHalf = Math.floor(statistic + 0.5) + 0.5; // the lowest value that the player hasn't reached
  const regularValue = Math.max(nextHalf, toHalf(average));
  const lineValue = regularValue + toSteps((line.openingValue - line.regularOpeningValue) * remainingShare);
  const probabilityOfMore = finalValues.filter((value) => value > lineValue).length / finalValues.length;
  const isReached = statistic >= lineValue;
  line.isNearlyDecided = isReached || Math.max(probabilityOfMore, 1 - probabilityOfMore) > maxProbability;
  if (!isReached) setValues(line, regularValue, lineValue);
}

const readStatistic = (line: Line, remainingShare: number) => statisticReaders.get(line)?.read(remainingShare) ?? 0;

/**
 * Updates a player's lines during the game. All lines of a statistic move after each twentieth of the game, and when the player has
 * reached one of them. `getEndings` returns the possible endings of a game that takes picks while it is played. Returns the lines that
 * have changed.
 */
export function updateLines(lines: Line[], remainingShare: number, getEndings?: () => GameTotals[]): Line[] {
  const isReached = (line: Line) => !line.isNearlyDecided && readStatistic(line, remainingShare) >= lineValueOf(line);
  const reachedStatistics = new Set(lines.filter(isReached).map(({ key }) => key));
  return lines.filter((line) => updateLine(line, remainingShare, reachedStatistics.has(line.key), getEndings));
}

/** Returns whether anything has changed. */
function updateLine(line: Line, remainingShare: number, isStatisticReached: boolean, getEndings?: () => GameTotals[]) {
  const before = shownValues(line);
  const statistic = readStatistic(line, remainingShare);
  line.currentValue = line.key === "FANTASY_POINTS" ? Math.round(statistic * 10) / 10 : Math.floor(statistic);
  line.isLive = !!getEndings;

  const twentiethsLeft = Math.ceil(remainingShare * 20);
  if (getEndings && twentiethsLeft > 1 && (isStatisticReached || twentiethsLeft !== line.twentiethsLeft))
    followGame(line, remainingShare, getEndings());
  line.twentiethsLeft = twentiethsLeft;

  const isSuspendedByChance = seededRandom(`${line.marketId} ${twentiethsLeft}`)() <= 0.05;
  const isSuspended = line.isSuspendedManually || line.isNearlyDecided || isSuspendedByChance;
  line.marketStatus = getEndings && twentiethsLeft > 1 && !isSuspended ? "OPENED" : "SUSPENDED";
  return before !== shownValues(line);
}
