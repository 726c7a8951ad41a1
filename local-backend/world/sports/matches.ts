import { clock } from "../../core/clock.ts";
import { onReset } from "../../core/onReset.ts";
import { createPublisher } from "../../core/publisher.ts";
import { between, type Random, seededRandom } from "../random.ts";
import { baseballGame } from "./games/baseball.ts";
import { basketballGame } from "./games/basketball.ts";
import { footballGame } from "./games/football.ts";
import type { Board, Game, Play } from "./games/game.ts";
import { hockeyGame } from "./games/hockey.ts";
import { count, noPlays, type Tally } from "./games/tally.ts";
import { type LeagueName, type Team, teams } from "./teams.ts";

/** The live details of a match, as the sportsbook and the realtime service send them. Always complete. */
export type MatchDetails = Board & {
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
  left: number;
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
  /** The periods in which the seeded live games are. */
  moments: string[];
};

export const leagues: League[] = [
  {
    id: "34230",
    name: "NBA",
    sport: "Basketball",
    periods: 4,
    overtimes: 9,
    startGame: basketballGame,
    moments: ["FIRST_PERIOD", "SECOND_PERIOD", "HALF_TIME", "THIRD_PERIOD", "FOURTH_PERIOD", "OVERTIME_1", "POST_GAME"],
  },
  {
    id: "34231",
    name: "NFL",
    sport: "American Football",
    periods: 4,
    overtimes: 1,
    startGame: footballGame,
    moments: ["PERIOD_1", "PERIOD_2", "AT_HALF_TIME", "PERIOD_3", "PERIOD_4", "IN_OVERTIME", "EVENT_COMPLETED"],
  },
  {
    id: "34232",
    name: "MLB",
    sport: "Baseball",
    periods: 9,
    overtimes: 9,
    startGame: baseballGame,
    moments: ["1", "5", "7", "9", "11", "over"],
  },
  {
    id: "34233",
    name: "NHL",
    sport: "Ice Hockey",
    periods: 3,
    overtimes: 9,
    startGame: hockeyGame,
    moments: [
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

/** All matches since the world was seeded. New ones are added all the time, and none are removed. */
export const matches: Match[] = [];

export const findMatch = (id: string | undefined) => matches.find((match) => match.id === id);

const games = new WeakMap<Match, Game>();

export const leagueOf = (match: Match) => leagues.find(({ id }) => id === match.league.id) as League;

/** Returns the plays of a match so far. */
export const playsOf = (match: Match): readonly Play[] => games.get(match)?.plays ?? [];
export const progressOf = (match: Match) => games.get(match)?.at() ?? 0;

const tallies = new WeakMap<readonly Play[], { tally: Tally; counted: number }>();

/** Returns the score and statistics of a match so far. */
export function tallyOf(match: Match) {
  const plays = playsOf(match);
  const known = tallies.get(plays) ?? { tally: noPlays(), counted: 0 };
  for (const play of plays.slice(known.counted)) count(known.tally, play);
  tallies.set(plays, { tally: known.tally, counted: plays.length });
  return known.tally;
}

const updates = createPublisher<[match: Match]>();
/** Subscribes to changed and newly announced matches. */
export const onMatchUpdate = updates.subscribe;

/** Changes a match's details, and notifies all subscribers. */
function updateMatch(match: Match, changes: Partial<MatchDetails>) {
  match.details = { ...match.details, ...changes, sequence_number: match.details.sequence_number + 1 };
  updates.publish(match);
}

/** Returns the next sequence number, for a message that isn't about the game. */
export function nextSequenceNumber(match: Match) {
  match.details = { ...match.details, sequence_number: match.details.sequence_number + 1 };
  return match.details.sequence_number;
}

function announce(league: League, startsAt: number): Match {
  const { id: leagueId, name, sport } = league;
  const before = matches.filter((match) => match.league.name === name).length;
  const pairs = teams[name].length / 2;
  const round = Math.floor(before / pairs);
  const pair = before % pairs;
  const id = `1032404052700${634_001 + matches.length}`;
  const match: Match = {
    id,
    fantasyId: `${name.toLowerCase()}-${before + 1}`,
    sport,
    league: { id: leagueId, name },
    // Each team plays once a round, against another opponent in each round.
    home: teams[name][2 * ((pair + round) % pairs) + 1] as Team,
    away: teams[name][2 * pair] as Team,
    startsAt,
    delay: 0,
    left: 1,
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

function showGame(match: Match, game: Game) {
  match.left = game.remaining();
  const status = game.isOver() ? "FINISHED" : "LIVE";
  updateMatch(match, { ...game.board(), status, change_type: "ScoreboardUpdate" });
}

export function playMatch(match: Match, seconds: number) {
  const game = games.get(match);
  if (!game || match.details.status === "FINISHED") return;
  for (let second = 0; second < seconds && !game.isOver(); second += 1) game.playSecond();
  showGame(match, game);
}

/** Plays until the match has reached the named period or its end. */
export function playMatchUntil(match: Match, period: string) {
  const game = games.get(match);
  if (!game || match.details.status === "FINISHED") return;
  do game.playSecond();
  while (!game.isOver() && game.period() !== period);
  showGame(match, game);
}

export function scoreInMatch(match: Match, side: "home" | "away", points: number) {
  const game = games.get(match);
  if (!game || match.details.status !== "LIVE") return;
  game.score(side, points);
  showGame(match, game);
}

/**
 * Which attempt succeeded for each match. Overtimes take many attempts, and later resets can skip those that failed.
 */
const attempts = new Map<string, number>();

/**
 * Announces a match whose game has reached this moment. Simulates games until one fits, and sets the start time to
 * match.
 */
function seedMoment(league: League, moment: string) {
  const match = announce(league, clock.now());
  for (let attempt = attempts.get(match.id) ?? 1; ; attempt += 1) {
    const random = seededRandom(`${match.id} ${attempt}`);
    const game = league.startGame(random);
    const isAtMoment = () => game.isOver() || game.period() === moment;
    let seconds = 0;
    const play = () => {
      game.playSecond();
      seconds += 1;
    };
    while (!isAtMoment()) play();
    for (let more = between(random, 40, 280); more > 0 && isAtMoment(); more -= 1) play();
    if (game.isOver() ? moment !== league.moments.at(-1) : game.period() !== moment) continue;
    attempts.set(match.id, attempt);
    match.startsAt = clock.now() - seconds * 1000;
    games.set(match, game);
    showGame(match, game);
    return;
  }
}

/**
 * Announces matches until a league has enough upcoming ones. After the clock was moved, some may have begun already.
 */
function announceNext(league: League) {
  const now = clock.now();
  const starts = matches.filter(({ league: { id } }) => id === league.id).map(({ startsAt }) => startsAt);
  let ahead = starts.filter((startsAt) => startsAt > now).length;
  let last = Math.max(...starts, now - 150 * minute);
  while (ahead < upcomingCount) {
    last = Math.ceil((last + startInterval) / (10 * minute)) * 10 * minute;
    updates.publish(announce(league, last));
    if (last > now) ahead += 1;
  }
}

onReset(() => {
  matches.length = 0;
  for (const league of leagues) {
    for (const moment of league.moments) seedMoment(league, moment);
    announce(league, clock.now() - 20 * minute).delay = 45 * minute;
    announceNext(league);
  }
});

clock.onTick((seconds) => {
  const now = clock.now();
  leagues.forEach(announceNext);
  for (const match of matches) {
    const late = now - match.startsAt - match.delay;
    if (match.details.status === "LIVE") playMatch(match, seconds);
    else if (match.details.status === "NOTSTARTED" && late >= 0) playMatch(match, Math.ceil(late / 1000) || 1);
  }
});
