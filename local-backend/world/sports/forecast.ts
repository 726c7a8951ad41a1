import { seededRandom } from "../random.ts";
import type { Game, Play, Side } from "./games/game.ts";
import { addPlay, copyTotals, emptyTotals, type GameTotals } from "./games/gameTotals.ts";
import { statisticReader } from "./games/statistics.ts";
import { gameTimeOf, type League, leagueOf, type Match, playsOf, totalsOf } from "./matches.ts";

const sampleSize = 120;

type Sample = {
  games: Play[][];
  /** For each game that was tied at the end of regular time, all its plays after that. */
  overtimePlays: Play[][];
  finalTotals: GameTotals[];
  /** Overwritten by each forecast, because allocating new ones would take most of the time. */
  reusedTotals: GameTotals[];
  /** The standard deviations of the home team's margin and of all points. */
  marginDeviation: number;
  pointsDeviation: number;
};

const marginOf = ({ home, away }: GameTotals) => home - away;
const pointsOf = ({ home, away }: GameTotals) => home + away;
const isTied = (totals: GameTotals) => marginOf(totals) === 0;

function standardDeviation(values: number[]) {
  const mean = values.reduce((sum, value) => sum + value, 0) / values.length;
  return Math.sqrt(values.reduce((sum, value) => sum + (value - mean) ** 2, 0) / values.length);
}

const isRegularTime = ({ periods }: League, { period }: Play) => period <= periods;

/** In baseball, the home team no longer bats once it leads in the last inning. */
const hasHomeTeamWonEarly = ({ sport, periods }: League, { period, side }: Play, totals: GameTotals) =>
  sport === "Baseball" && period >= periods && side === "home" && marginOf(totals) > 0;

function playWholeGame(game: Game) {
  while (!game.isOver()) game.playSecond();
  return [...game.plays];
}

/** Plays an overtime. Few games are tied at the end, so the score is made equal shortly before. */
function playOvertime(league: League, game: Game) {
  // The share of the game that is left then: four outs in baseball, two or three seconds in other sports.
  const shareLeft = league.sport === "Baseball" ? 0.08 : 0.001;
  while (!game.isOver() && game.remainingShare() > shareLeft) game.playSecond();
  const { home_score, away_score } = game.scoreboard();
  game.addPoints(home_score < away_score ? "home" : "away", Math.abs(home_score - away_score));
  return playWholeGame(game).filter((play) => !isRegularTime(league, play));
}

function totalsOfPlays(plays: Play[]) {
  const totals = emptyTotals();
  for (const play of plays) addPlay(totals, play);
  return totals;
}

function playSample(league: League): Sample {
  const seeds = Array.from({ length: sampleSize }, (_, index) => `${league.name} sample ${index}`);
  const startGame = (seed: string) => league.startGame(seededRandom(seed));
  const games = seeds.map((seed) => playWholeGame(startGame(seed)));
  const overtimePlays = seeds.map((seed) => playOvertime(league, startGame(seed)));
  const finalTotals = games.map(totalsOfPlays);
  return {
    games,
    overtimePlays: overtimePlays.filter((plays) => plays.length > 0),
    finalTotals,
    reusedTotals: games.map(emptyTotals),
    marginDeviation: standardDeviation(finalTotals.map(marginOf)),
    pointsDeviation: standardDeviation(finalTotals.map(pointsOf)),
  };
}

const samples = new Map<string, Sample>();

/**
 * Complete games of a league. What happens in one of them after some moment is a possible continuation of another game
 * at that moment.
 */
function sampleOf(league: League) {
  const sample = samples.get(league.name) ?? playSample(league);
  samples.set(league.name, sample);
  return sample;
}

const averages = new Map<string, number>();

/** Returns a player's average of a statistic per game. */
export function averageOf(match: Match, side: Side, lineupIndex: number, statistic: string) {
  const league = match.league.name;
  const cacheKey = [league, side, lineupIndex, statistic].join();
  const known = averages.get(cacheKey);
  if (known !== undefined) return known;
  const readStatistic = statisticReader(league, side, lineupIndex, statistic);
  const { finalTotals } = sampleOf(leagueOf(match));
  const average = finalTotals.reduce((sum, { statistics }) => sum + readStatistic(statistics), 0) / finalTotals.length;
  averages.set(cacheKey, average);
  return average;
}

/** Returns the index of the first play after this time in the game, by binary search. */
function firstPlayAfter(plays: Play[], time: number) {
  let from = 0;
  let to = plays.length;
  while (from < to) {
    const middle = Math.floor((from + to) / 2);
    if ((plays[middle] as Play).time <= time) from = middle + 1;
    else to = middle;
  }
  return from;
}

/** Returns the possible outcomes of a match: complete games that begin with the plays so far. Valid until the next forecast. */
export function endingsOf(match: Match): GameTotals[] {
  const league = leagueOf(match);
  const { games, overtimePlays, finalTotals, reusedTotals } = sampleOf(league);
  const totalsSoFar = totalsOf(match);
  if (match.details.status === "FINISHED") return [totalsSoFar];
  if (!playsOf(match).length) return finalTotals;
  const time = gameTimeOf(match);
  const isOvertime = match.remainingShare === 0;
  const continuations = isOvertime ? overtimePlays : games;
  const overtimesLeft = isOvertime ? league.overtimes - 1 : league.overtimes;

  return continuations.map((plays, index) => {
    const ending = reusedTotals[index] as GameTotals;
    copyTotals(totalsSoFar, ending);
    for (let next = firstPlayAfter(plays, time); next < plays.length; next += 1) {
      const play = plays[next] as Play;
      if (!isOvertime && !isRegularTime(league, play)) break;
      if (hasHomeTeamWonEarly(league, play, ending)) break;
      addPlay(ending, play);
    }
    // Any sampled overtime may follow a tie. If the game is already in overtime, `plays` itself comes first, which is as likely as the
    // others.
    for (let overtime = 0; overtime < overtimesLeft && isTied(ending); overtime += 1)
      for (const play of overtimePlays[(index + overtime) % overtimePlays.length] ?? []) addPlay(ending, play);
    return ending;
  });
}

/**
 * The bookmakers' opinion of two teams: how much better the home team is, and how many more points than usual both will score. The
 * unit is the standard deviation of the league's games.
 */
export type Opinion = { homeEdge: number; extraPoints: number };

/** The possible endings of a match and their probabilities. Valid until the next forecast. */
export type Forecast = {
  endings: GameTotals[];
  /** The probability of each ending. */
  probabilities: number[];
  /** The expected lead of the home team. */
  margin: number;
  /** The expected points of both teams. */
  points: number;
};

export function forecastMatch(match: Match, { homeEdge, extraPoints }: Opinion): Forecast {
  const endings = endingsOf(match);
  const { marginDeviation, pointsDeviation } = sampleOf(leagueOf(match));
  const totalsSoFar = totalsOf(match);
  // Endings that agree with the opinion get more weight.
  const weights = endings.map((ending) => {
    const comingMargin = marginOf(ending) - marginOf(totalsSoFar);
    const comingPoints = pointsOf(ending) - pointsOf(totalsSoFar);
    return Math.exp((homeEdge * comingMargin) / marginDeviation + (extraPoints * comingPoints) / pointsDeviation);
  });
  const weightSum = weights.reduce((sum, weight) => sum + weight, 0);
  const probabilities = weights.map((weight) => weight / weightSum);
  const expected = (getValue: (ending: GameTotals) => number) =>
    endings.reduce((sum, ending, index) => sum + getValue(ending) * (probabilities[index] ?? 0), 0);
  return { endings, probabilities, margin: expected(marginOf), points: expected(pointsOf) };
}
