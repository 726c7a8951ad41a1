import { seededRandom } from "../random.ts";
import type { Game, Play, Side } from "./games/game.ts";
import { statisticReader } from "./games/statistics.ts";
import { cloneTally, count, noPlays, type Tally } from "./games/tally.ts";
import { type League, leagueOf, type Match, playsOf, progressOf, tallyOf } from "./matches.ts";

const sampleSize = 120;

type Sample = {
  games: Play[][];
  /** The overtimes of games that were level at the end of regular time. */
  overtimes: Play[][];
  finalTallies: Tally[];
  /** Reused for each simulated ending, because allocating it every time would take most of the time. */
  reusedTallies: Tally[];
  marginSpread: number;
  pointsSpread: number;
};

const spreadOf = (values: number[]) => {
  const mean = values.reduce((sum, value) => sum + value, 0) / values.length;
  return Math.sqrt(values.reduce((sum, value) => sum + (value - mean) ** 2, 0) / values.length);
};

const isRegular = ({ periods }: League, { period }: Play) => period <= periods;

/**
 * Whether a play of the sample is skipped: in baseball, the home team no longer bats once it leads in the last inning.
 */
const isNoLongerPlayed = ({ sport, periods }: League, { period, side }: Play, { home, away }: Tally) =>
  sport === "Baseball" && period >= periods && side === "home" && home > away;

function playWhole(game: Game) {
  while (!game.isOver()) game.playSecond();
  return [...game.plays];
}

/** Shortly before the end, as a share of the game. */
const lastMoment = ({ sport }: League) => (sport === "Baseball" ? 0.08 : 0.001);

/** Plays an overtime. Few games are level at the end, so the score is made level in the last moment. */
function playOvertime(league: League, game: Game) {
  while (!game.isOver() && game.remaining() > lastMoment(league)) game.playSecond();
  const { home_score, away_score } = game.board();
  game.score(home_score < away_score ? "home" : "away", Math.abs(home_score - away_score));
  return playWhole(game).filter((play) => !isRegular(league, play));
}

const tally = (plays: Play[]) => {
  const counted = noPlays();
  for (const play of plays) count(counted, play);
  return counted;
};

function playSample(league: League): Sample {
  const seeds = Array.from({ length: sampleSize }, (_, index) => `${league.name} sample ${index}`);
  const start = (seed: string) => league.startGame(seededRandom(seed));
  const games = seeds.map((seed) => playWhole(start(seed)));
  const finalTallies = games.map(tally);
  return {
    games,
    overtimes: seeds.map((seed) => playOvertime(league, start(seed))).filter(({ length }) => length),
    finalTallies,
    reusedTallies: finalTallies.map(noPlays),
    marginSpread: spreadOf(finalTallies.map(({ home, away }) => home - away)),
    pointsSpread: spreadOf(finalTallies.map(({ home, away }) => home + away)),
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
export function averageOf(match: Match, ...about: [side: Side, place: number, key: string]) {
  const name = [match.league.name, ...about].join();
  const known = averages.get(name);
  if (known !== undefined) return known;
  const read = statisticReader(match.league.name, ...about);
  const { finalTallies } = sampleOf(leagueOf(match));
  const average = finalTallies.reduce((sum, { statistics }) => sum + read(statistics), 0) / finalTallies.length;
  averages.set(name, average);
  return average;
}

const isLevel = ({ home, away }: Tally) => home === away;

/** The index of the first play after a moment. */
function firstAfter(plays: Play[], at: number) {
  let from = 0;
  let to = plays.length;
  while (from < to) {
    const middle = (from + to) >> 1;
    if ((plays[middle] as Play).at <= at) from = middle + 1;
    else to = middle;
  }
  return from;
}

/** The possible outcomes of a match: complete games that begin with the plays so far. */
function endingsOf(match: Match): Tally[] {
  const league = leagueOf(match);
  const { games, overtimes, finalTallies, reusedTallies } = sampleOf(league);
  const before = tallyOf(match);
  if (match.details.status === "FINISHED") return [before];
  const at = progressOf(match);
  if (!playsOf(match).length) return finalTallies;
  const isOvertime = match.left === 0;
  return (isOvertime ? overtimes : games).map((plays, index) => {
    const ending = cloneTally(before, reusedTallies[index] as Tally);
    for (let next = firstAfter(plays, at); next < plays.length; next += 1) {
      const play = plays[next] as Play;
      if (!isOvertime && !isRegular(league, play)) break;
      if (isNoLongerPlayed(league, play, ending)) break;
      count(ending, play);
    }
    const most = isOvertime ? league.overtimes - 1 : league.overtimes;
    for (let more = 0; more < most && isLevel(ending); more += 1)
      for (const play of overtimes[(index + more) % overtimes.length] ?? []) count(ending, play);
    return ending;
  });
}

/**
 * The bookmakers' opinion of a match: how much better the home team is, and how many more points than usual they expect.
 */
export type Opinion = { homeEdge: number; extraPoints: number };

/** The possible endings of a match and their probabilities. Valid until the next forecast. */
export type Forecast = { endings: Tally[]; weights: number[]; margin: number; points: number };

export function forecast(match: Match, { homeEdge, extraPoints }: Opinion): Forecast {
  const endings = endingsOf(match);
  const { marginSpread, pointsSpread } = sampleOf(leagueOf(match));
  const { home, away } = tallyOf(match);
  const odds = endings.map((ending) =>
    Math.exp(
      (homeEdge * (ending.home - ending.away - home + away)) / marginSpread +
        (extraPoints * (ending.home + ending.away - home - away)) / pointsSpread,
    ),
  );
  const sum = odds.reduce((total, one) => total + one, 0);
  const weights = odds.map((one) => one / sum);
  const mean = (readValue: (ending: Tally) => number) =>
    endings.reduce((total, ending, index) => total + readValue(ending) * (weights[index] ?? 0), 0);
  return {
    endings,
    weights,
    margin: mean((ending) => ending.home - ending.away),
    points: mean((ending) => ending.home + ending.away),
  };
}
