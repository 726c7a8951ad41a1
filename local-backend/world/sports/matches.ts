import { clock } from "../../core/clock.ts";
import { createPublisher } from "../../core/publisher.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
import { between, type Random, seededRandom } from "../random.ts";
import { baseballGame } from "./games/baseball.ts";
import { basketballGame } from "./games/basketball.ts";
import { footballGame } from "./games/football.ts";
import type { Game, Play, Scoreboard } from "./games/game.ts";
import { addPlay, emptyTotals, type GameTotals } from "./games/gameTotals.ts";
import { hockeyGame } from "./games/hockey.ts";
import { type LeagueName, type Team, teams } from "./teams.ts";

/** The live details of a match, as the sportsbook and the realtime service send them. Always complete. */
export type MatchDetails = Scoreboard & {
  id: string;
  status: "NOTSTARTED" | "LIVE" | "FINISHED";
  sequence_number: number;
  change_type: string;
  suppliers: { feed: string; external_id: string }[];
};

export type SportName = "American Football" | "Baseball" | "Basketball" | "Ice Hockey";

/** A game between two teams. The sportsbook and Picks each describe it in their own format. */
export type Match = {
  /** The sportsbook's id. In Picks it is the feed id with the source PAM. */
  id: string;
  fantasyId: string;
  sport: SportName;
  league: { id: string; name: LeagueName };
  home: Team;
  away: Team;
  /** The scheduled start. */
  startsAt: number;
  /** The delay after the scheduled start, in ms. */
  delay: number;
  /** The share of regular time that is still to be played, from 1 down to 0. */
  remainingShare: number;
  details: MatchDetails;
};

export type League = {
  id: string;
  name: LeagueName;
  sport: SportName;
  /** The number of periods in regular time. */
  periods: number;
  /** The maximum number of overtimes. */
  overtimes: number;
  startGame: (random: Random) => Game;
  /** After a reset there is one game in each of these periods. The last one stands for a finished game. */
  seededPeriods: string[];
};

export const leagues: League[] = [
  {
    id: "34230",
    name: "NBA",
    sport: "Basketball",
    periods: 4,
    overtimes: 9,
    startGame: basketballGame,
    seededPeriods: [
      "FIRST_PERIOD",
      "SECOND_PERIOD",
      "HALF_TIME",
      "THIRD_PERIOD",
      "FOURTH_PERIOD",
      "OVERTIME_1",
      "POST_GAME",
    ],
  },
  {
    id: "34231",
    name: "NFL",
    sport: "American Football",
    periods: 4,
    overtimes: 1,
    startGame: footballGame,
    seededPeriods: ["PERIOD_1", "PERIOD_2", "AT_HALF_TIME", "PERIOD_3", "PERIOD_4", "IN_OVERTIME", "EVENT_COMPLETED"],
  },
  {
    id: "34232",
    name: "MLB",
    sport: "Baseball",
    periods: 9,
    overtimes: 9,
    startGame: baseballGame,
    seededPeriods: ["1", "5", "7", "9", "11", "over"],
  },
  {
    id: "34233",
    name: "NHL",
    sport: "Ice Hockey",
    periods: 3,
    overtimes: 9,
    startGame: hockeyGame,
    seededPeriods: [
      "FIRST_PERIOD",
      "BEFORE_SECOND_PERIOD",
      "SECOND_PERIOD",
      "THIRD_PERIOD",
      "OVERTIME",
      "PENALTY_SHOOTOUT",
      "POST_GAME",
    ],
  },
];

const minute = 60_000;
/** The time between the starts of a league's games. */
const startInterval = 40 * minute;
/** The number of upcoming games per league. */
const upcomingCount = 6;
/** After the clock was moved far ahead, the games that began in this last period are added, so that some are live at once. */
const catchUpPeriod = 150 * minute;

/** All matches since the last reset. New ones are added all the time, and none are removed. */
export const matches: Match[] = [];

export const findMatch = (id: string | undefined) => matches.find((match) => match.id === id);

const games = new WeakMap<Match, Game>();

export const leagueOf = (match: Match) => leagues.find(({ id }) => id === match.league.id) as League;

/** Returns the plays of a match so far. */
export const playsOf = (match: Match): readonly Play[] => games.get(match)?.plays ?? [];

/** Returns the current time in a match, in the unit of `Play.time`. */
export const gameTimeOf = (match: Match) => games.get(match)?.time() ?? 0;

const knownTotals = new WeakMap<readonly Play[], { totals: GameTotals; countedPlays: number }>();

/** Returns the score and statistics of a match so far. */
export function totalsOf(match: Match) {
  const plays = playsOf(match);
  const { totals, countedPlays } = knownTotals.get(plays) ?? { totals: emptyTotals(), countedPlays: 0 };
  for (const play of plays.slice(countedPlays)) addPlay(totals, play);
  knownTotals.set(plays, { totals, countedPlays: plays.length });
  return totals;
}

const updates = createPublisher<[match: Match]>();
/** Subscribes to changed and newly announced matches. */
export const onMatchUpdate = updates.subscribe;

/** Returns the next sequence number, for a message that isn't about the game. */
export function nextSequenceNumber(match: Match) {
  match.details = { ...match.details, sequence_number: match.details.sequence_number + 1 };
  return match.details.sequence_number;
}

/** Adds the next match of a league. */
function addMatch(league: League, startsAt: number): Match {
  const { id: leagueId, name, sport } = league;
  const matchesBefore = matches.filter((match) => match.league.name === name).length;
  const homeTeams = teams[name].filter((_, index) => index % 2 === 1);
  const awayTeams = teams[name].filter((_, index) => index % 2 === 0);
  // Each team plays once a round, against another opponent in each round.
  const round = Math.floor(matchesBefore / awayTeams.length);
  const matchInRound = matchesBefore % awayTeams.length;
  const id = `1032404052700${634_001 + matches.length}`;
  const match: Match = {
    id,
    fantasyId: `${name.toLowerCase()}-${matchesBefore + 1}`,
    sport,
    league: { id: leagueId, name },
    home: homeTeams[(matchInRound + round) % homeTeams.length] as Team,
    away: awayTeams[matchInRound] as Team,
    startsAt,
    delay: 0,
    remainingShare: 1,
    details: {
      id,
      status: "NOTSTARTED",
      sequence_number: 1,
      change_type: "ScoreboardUpdate",
      home_score: 0,
      away_score: 0,
      period_name: "PRE_GAME",
      game_clock: { remaining_time_in_period: "0", stopped: true },
      period_scores: [],
      suppliers: [{ feed: "BETGENIUS", external_id: String(12_345 + matches.length) }],
      sport_specific: {},
    },
  };
  games.set(match, league.startGame(seededRandom(id)));
  matches.push(match);
  return match;
}

/** Updates a match from its game, and notifies all subscribers. */
function updateMatch(match: Match, game: Game) {
  match.remainingShare = game.remainingShare();
  match.details = {
    ...match.details,
    ...game.scoreboard(),
    status: game.isOver() ? "FINISHED" : "LIVE",
    change_type: "ScoreboardUpdate",
    sequence_number: match.details.sequence_number + 1,
  };
  updates.publish(match);
}

export function playMatch(match: Match, seconds: number) {
  const game = games.get(match);
  if (!game || match.details.status === "FINISHED") return;
  for (let second = 0; second < seconds && !game.isOver(); second += 1) game.playSecond();
  updateMatch(match, game);
}

/** Plays until the match has reached the named period or its end. */
export function playMatchUntil(match: Match, periodName: string) {
  const game = games.get(match);
  if (!game || match.details.status === "FINISHED") return;
  do game.playSecond();
  while (!game.isOver() && game.periodName() !== periodName);
  updateMatch(match, game);
}

export function addPointsInMatch(match: Match, side: "home" | "away", points: number) {
  const game = games.get(match);
  if (!game || match.details.status !== "LIVE") return;
  game.addPoints(side, points);
  updateMatch(match, game);
}

/**
 * Plays a new game until the named period begins, or until the game ends, and then for 40 to 280 more seconds. Returns undefined
 * if the game never reached that period or has already left it.
 */
function simulateGame(league: League, periodName: string, seed: string) {
  const random = seededRandom(seed);
  const game = league.startGame(random);
  const isInPeriodOrOver = () => game.isOver() || game.periodName() === periodName;
  let seconds = 0;
  const playSecond = () => {
    game.playSecond();
    seconds += 1;
  };
  while (!isInPeriodOrOver()) playSecond();
  for (let left = between(random, 40, 280); left > 0 && isInPeriodOrOver(); left -= 1) playSecond();
  const isFinishedGameWanted = periodName === league.seededPeriods.at(-1);
  const isWanted = game.isOver() ? isFinishedGameWanted : game.periodName() === periodName;
  return isWanted ? { game, seconds } : undefined;
}

/**
 * The number of the first successful attempt, by match id. Later resets start with it, because it can take many attempts
 * until a game has an overtime.
 */
const attempts = new Map<string, number>();

/** Adds a match that is in the named period. Simulates games until one fits. */
function seedMatch(league: League, periodName: string) {
  const match = addMatch(league, clock.now());
  let attempt = attempts.get(match.id) ?? 1;
  const simulate = () => simulateGame(league, periodName, `${match.id} ${attempt}`);
  let simulated = simulate();
  while (!simulated) {
    attempt += 1;
    simulated = simulate();
  }
  attempts.set(match.id, attempt);
  match.startsAt = clock.now() - simulated.seconds * 1000;
  games.set(match, simulated.game);
  updateMatch(match, simulated.game);
}

/** Returns the next full ten minutes. */
const toStartTime = (time: number) => Math.ceil(time / (10 * minute)) * 10 * minute;

/** Announces matches until a league has enough upcoming ones. After the clock was moved, some may have begun already. */
function announceMatches(league: League) {
  const now = clock.now();
  const startTimes = matches.filter((match) => match.league.id === league.id).map(({ startsAt }) => startsAt);
  let upcoming = startTimes.filter((startsAt) => startsAt > now).length;
  let lastStart = Math.max(...startTimes, now - catchUpPeriod);
  while (upcoming < upcomingCount) {
    lastStart = toStartTime(lastStart + startInterval);
    updates.publish(addMatch(league, lastStart));
    if (lastStart > now) upcoming += 1;
  }
}

runNowAndOnReset(() => {
  matches.length = 0;
  for (const league of leagues) {
    for (const periodName of league.seededPeriods) seedMatch(league, periodName);
    const delayed = addMatch(league, toStartTime(clock.now() - 20 * minute));
    delayed.delay = 45 * minute;
    announceMatches(league);
  }
});

clock.onTick((seconds) => {
  const now = clock.now();
  leagues.forEach(announceMatches);
  for (const match of matches) {
    const sinceStart = now - match.startsAt - match.delay;
    if (match.details.status === "LIVE") playMatch(match, seconds);
    else if (match.details.status === "NOTSTARTED" && sinceStart >= 0)
      playMatch(match, Math.max(1, Math.ceil(sinceStart / 1000)));
  }
});
