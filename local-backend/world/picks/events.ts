import { clock } from "../../core/clock.ts";
import { onReset } from "../../core/onReset.ts";
import { createPublisher } from "../../core/publisher.ts";
import { between, type Random, seededRandom } from "../random.ts";
import { averageOf } from "../sports/forecast.ts";
import type { Side } from "../sports/games/game.ts";
import { statisticReader } from "../sports/games/statistics.ts";
import { type Match, matches, onMatchUpdate, playsOf, totalsOf } from "../sports/matches.ts";
import type { Team as MatchTeam } from "../sports/teams.ts";
import { leagues } from "./leagues.ts";
import { type Line, lineOf, openLines, playLine, setLine } from "./lines.ts";
import { aPlayer, rosterOf } from "./players.ts";
import * as records from "./records.ts";
import { aFeedId, anEvent, anEventAttribute, aPlayerAttribute, aVenue, type PicksEvent } from "./records.ts";
import type { EventStatus, IndividualVersusEvent, League, Outcome, Player, PlayerMarket, Team } from "./schema.ts";

/** What determines an event's status: the match that it shares with the sportsbook, or fixed times. */
type Course = { match: Match } | { startsAt: number; endsAt: number };

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;

export const events: PicksEvent[] = [];
const courses = new Map<PicksEvent, Course>();
/** Statuses set by tests or developers. They override the event's course. */
const overriddenStatuses = new Map<PicksEvent, EventStatus>();

export const findEvent = (id: string | null | undefined) => events.find((event) => event.id === id);

const takesPicks = new Set<EventStatus>(["SCHEDULED", "DELAYED", "IN_PROGRESS"]);
export const isUpcoming = ({ status }: Pick<PicksEvent, "status">) => takesPicks.has(status);

const finished = new Set<EventStatus>(["FINAL", "OVERTIME", "SHOOTOUT"]);
export const isOver = ({ status }: Pick<PicksEvent, "status">) => finished.has(status);
const calledOff = new Set<EventStatus>(["CANCELED", "POSTPONED", "FORFEIT", "NOT_NECESSARY"]);
export const isCalledOff = ({ status }: Pick<PicksEvent, "status">) => calledOff.has(status);

export const teamsOf = (event: PicksEvent): Team[] => ("teams" in event && event.teams) || [];
export const playersOf = (event: PicksEvent): Player[] =>
  "players" in event ? (event.players ?? []) : teamsOf(event).flatMap((team) => team.players ?? []);
export const linesOf = (player: Player) => (player.projections ?? []) as Line[];

/** Returns the event with these players only. */
export function withPlayers(event: PicksEvent, ids: ReadonlySet<string>): PicksEvent {
  const chosen = (players: Player[] | null | undefined) => players?.filter(({ id }) => ids.has(id)) ?? [];
  if ("players" in event) return { ...event, players: chosen(event.players) };
  return { ...event, teams: teamsOf(event).map((team) => ({ ...team, players: chosen(team.players) })) } as PicksEvent;
}

const eventUpdates = createPublisher<[event: PicksEvent]>();
/** Subscribes to events whose status or statistics have changed. */
export const onEventUpdate = eventUpdates.subscribe;

const marketUpdates = createPublisher<[event: PicksEvent, markets: PlayerMarket[]]>();
/** Subscribes to changed lines, by player. */
export const onMarketUpdate = marketUpdates.subscribe;

function publishChanges(event: PicksEvent, changed: Map<Player, Line[]>) {
  const markets = [...changed].map(([{ id }, lines]) => ({
    __typename: "PlayerMarket" as const,
    playerId: id,
    markets: lines.map((line) => ({ ...line })),
  }));
  if (markets.length) marketUpdates.publish(event, markets);
  eventUpdates.publish(event);
}

const statusOfMatch = ({ details: { status, period_name }, startsAt, delay }: Match): EventStatus => {
  if (status === "LIVE") return "IN_PROGRESS";
  if (status === "FINISHED") return period_name.includes("SHOOTOUT") ? "SHOOTOUT" : "FINAL";
  return delay && clock.now() >= startsAt ? "DELAYED" : "SCHEDULED";
};

const statusOf = (course: Course): EventStatus => {
  if ("match" in course) return statusOfMatch(course.match);
  if (clock.now() >= course.endsAt) return "FINAL";
  return clock.now() >= course.startsAt ? "IN_PROGRESS" : "SCHEDULED";
};

/** The share of the event that is still to be played, from 1 down to 0. */
const leftOf = (event: PicksEvent) => {
  const course = courses.get(event);
  if (isOver(event) || !course) return 0;
  if ("match" in course) return course.match.remainingShare;
  return Math.min(1, Math.max(0, (course.endsAt - clock.now()) / (course.endsAt - course.startsAt)));
};

const hasLiveLines = (event: PicksEvent) => !!event.dataFeedSourceIds?.some(({ source }) => source === "PAM");

/** Updates an event's status and lines from its course. */
function updateFromCourse(event: PicksEvent) {
  const course = courses.get(event);
  if (!course) return;
  const before = event.status;
  event.status = overriddenStatuses.get(event) ?? statusOf(course);
  if (event.status === before && event.status !== "IN_PROGRESS") return;
  const changed = new Map<Player, Line[]>();
  if (event.status === "IN_PROGRESS" || isOver(event))
    for (const player of playersOf(event)) {
      const lines = linesOf(player).filter((line) => playLine(line, leftOf(event), hasLiveLines(event)));
      if (lines.length) changed.set(player, lines);
    }
  if (changed.size || event.status !== before) publishChanges(event, changed);
}

/** Overrides an event's status, so that its match no longer changes it. */
export function decideEvent(event: PicksEvent, status: EventStatus) {
  overriddenStatuses.set(event, status);
  updateFromCourse(event);
}

export type LineChange = {
  number?: number;
  currentValue?: number;
  isSuspended?: boolean;
  type?: Line["type"];
  /** The side that is no longer offered. */
  closed?: Outcome;
};

/** Changes a line and notifies all subscribers. */
export function changeLine(event: PicksEvent, player: Player, line: Line, change: LineChange) {
  if (change.type) {
    line.nonRegularValue = lineOf(line);
    line.type = change.type;
  }
  if (change.number !== undefined) {
    line.opening += change.number - lineOf(line);
    setLine(line, change.number);
  }
  if (change.closed)
    line.allowedOptions = line.allowedOptions?.filter(({ outcome }) => outcome !== change.closed) ?? [];
  if (change.currentValue !== undefined) line.currentValue = change.currentValue;
  if (change.isSuspended !== undefined) {
    line.isHeld = change.isSuspended;
    line.marketStatus = change.isSuspended ? "SUSPENDED" : "OPENED";
  }
  publishChanges(event, new Map([[player, [line]]]));
}

const leagueFields = (league: League) => ({ league, sport: leagues[league].sport, icon: leagues[league].config.icon });

const aTeam = (league: League, team: MatchTeam): Team => {
  const colors = [team.primaryColor, team.secondaryColor].map((color) => color.slice(1));
  const icon = `/services/pictures/teams/${[team.shortCode, ...colors].join("-")}.svg`;
  return {
    ...records.aTeam(),
    id: team.id,
    name: team.shortCode,
    league,
    sport: leagues[league].sport,
    icon,
    largeIcon: icon,
    color: team.primaryColor,
    secondaryColor: team.secondaryColor,
    players: rosterOf(league, team.id),
  };
};

/**
 * Returns a player's average and current statistics in a match. They are counted from the plays that also decide bets.
 */
const statisticsIn = (match: Match, side: Side, lineupIndex: number) => (key: string) => {
  const read = statisticReader(match.league.name, side, lineupIndex, key);
  return { average: averageOf(match, side, lineupIndex, key), made: () => read(totalsOf(match).statistics) };
};

function addEvent(event: PicksEvent, course: Course, isShowcase = false) {
  event.date = new Date("match" in course ? course.match.startsAt : course.startsAt).toISOString();
  const groups = "players" in event ? [event.players ?? []] : teamsOf(event).map((team) => team.players ?? []);
  const { statistics } = leagues[event.league];
  for (const [team, players] of groups.entries())
    for (const [rank, player] of players.entries()) {
      const game = "match" in course ? statisticsIn(course.match, team ? "home" : "away", rank) : undefined;
      player.projections = openLines({ eventId: event.id, player, statistics, rank, isShowcase, game });
    }
  events.push(event);
  courses.set(event, course);
  updateFromCourse(event);
}

/** This live baseball game has no counterpart in the sportsbook, and so neither a scoreboard nor live lines. */
const unknownToSportsbook = "mlb-2";

function addMatch(match: Match) {
  const { fantasyId: id, home, away, league } = match;
  addEvent(
    anEvent("TeamVersusEvent", {
      id,
      ...leagueFields(league.name),
      name: `${away.shortCode} @ ${home.shortCode}`,
      dataFeedSourceIds: id === unknownToSportsbook ? [] : [aFeedId(match.id)],
      teams: [aTeam(league.name, away), aTeam(league.name, home)],
    }),
    { match },
    id.endsWith("-1"),
  );
}

const colleges: MatchTeam[] = [
  ["901", "Ridgefield Foxes", "RDG", "#7A1F2B", "#E8C468"],
  ["902", "Lakemont Herons", "LKM", "#12476B", "#9BD1E5"],
  ["903", "Summit State Rams", "SMT", "#2E4A1F", "#F2E9C9"],
  ["904", "Harborview Pilots", "HBV", "#1B2A52", "#F08A24"],
].map(([id = "", name = "", shortCode = "", primaryColor = "", secondaryColor = ""]) => ({
  id,
  name,
  shortCode,
  primaryColor,
  secondaryColor,
  alias: name.split(" ").at(-1) ?? "",
}));

const collegeGame = (league: League, number: number, startsAt: number) => {
  const [away, home] = colleges.slice(number % 2 ? 0 : 2) as [MatchTeam, MatchTeam];
  const collegeTeam = (team: MatchTeam) => aTeam(league, { ...team, id: `${team.id}${league === "CFB" ? 1 : 2}` });
  addEvent(
    anEvent("TeamVersusEvent", {
      id: `${league.toLowerCase()}-${number}`,
      ...leagueFields(league),
      name: `${away.shortCode} @ ${home.shortCode}`,
      teams: [collegeTeam(away), collegeTeam(home)],
    }),
    { startsAt, endsAt: startsAt + 2.5 * hour },
  );
};

const fight = (number: number, startsAt: number, changes: Partial<IndividualVersusEvent> = {}) =>
  addEvent(
    anEvent("IndividualVersusEvent", {
      id: `ufc-${number}`,
      ...leagueFields("UFC"),
      name: "Fight Night",
      attributes: [anEventAttribute("NAME", "Fight Night: Las Vegas")],
      players: [1, 2].map((corner) => aPlayer({ id: `95${number}0${corner}`, jerseyNumber: null })),
      ...changes,
    }),
    { startsAt, endsAt: startsAt + 25 * minute },
  );

const countries = ["USA", "ESP", "IRL", "KOR", "AUS", "SWE", "JPN", "CAN"];

/** Some golfers lack a tee time, a rank or a country. */
const golfer = (number: number, startsAt: number) =>
  aPlayer({
    id: `960${String(number).padStart(2, "0")}`,
    jerseyNumber: null,
    attributes: [
      ...(number % 5 ? [aPlayerAttribute("GOLF_RANK", String(number * 3))] : []),
      ...(number % 4 ? [aPlayerAttribute("TEE_TIME", new Date(startsAt + number * 11 * minute).toISOString())] : []),
      ...(number % 7 ? [aPlayerAttribute("COUNTRY_CODE", countries[number % countries.length] ?? "USA")] : []),
    ],
  });

const tournament = (startsAt: number) => {
  const endsAt = startsAt + 4 * day;
  addEvent(
    anEvent("IndividualTournamentEvent", {
      id: "pga-1",
      ...leagueFields("PGA"),
      dedicated: true,
      name: "Pelican Bay Open",
      headerImage: "/services/pictures/promotions/pelican-bay.svg",
      venueDetails: aVenue("Pelican Bay Golf Club", "Naples"),
      attributes: [
        anEventAttribute("ROUND_NUMBER", "1"),
        anEventAttribute("NAME", "Pelican Bay Open"),
        anEventAttribute("TOURNAMENT_START_DATE_TIME", new Date(startsAt).toISOString()),
        anEventAttribute("TOURNAMENT_END_DATE_TIME", new Date(endsAt).toISOString()),
      ],
      players: Array.from({ length: 18 }, (_, index) => golfer(index + 1, startsAt)),
    }),
    { startsAt, endsAt },
  );
};

const season = (away: MatchTeam, home: MatchTeam, startsAt: number) =>
  addEvent(
    anEvent("TeamTournamentEvent", {
      id: "nfl-season-1",
      ...leagueFields("NFL_FULL_SEASON"),
      name: "Full Season",
      teams: [away, home].map((team) => aTeam("NFL_FULL_SEASON", { ...team, id: `9${team.id}` })),
    }),
    { startsAt, endsAt: startsAt + 150 * day },
  );

/** A second game of the same teams on the same day, so that their players are offered in two games. */
const doubleHeader = ({ away, home, startsAt }: Match) =>
  addEvent(
    anEvent("TeamVersusEvent", {
      id: "mlb-second-game",
      ...leagueFields("MLB"),
      name: `${away.shortCode} @ ${home.shortCode}`,
      teams: [aTeam("MLB", away), aTeam("MLB", home)],
    }),
    { startsAt: startsAt + 5 * hour, endsAt: startsAt + 8 * hour },
  );

let random: Random;

onReset(() => {
  events.length = 0;
  courses.clear();
  overriddenStatuses.clear();
  random = seededRandom("lines move");
  matches.forEach(addMatch);
  const now = clock.now();
  const nextGame = (league: League) =>
    matches.find((match) => match.league.name === league && match.startsAt > now && !match.delay);
  const baseball = nextGame("MLB");
  if (baseball) doubleHeader(baseball);
  const football = nextGame("NFL");
  if (football) season(football.away, football.home, now + 3 * day);
  for (const league of ["CFB", "CBB"] as const)
    for (const number of [1, 2, 3]) collegeGame(league, number, now + (number * 3 - 4) * hour);
  fight(1, now + 20 * hour, {
    headerImage: "/services/pictures/promotions/fight-night.svg",
    venueDetails: aVenue("Desert Arena", "Las Vegas"),
  });
  fight(2, now + 21 * hour);
  tournament(now + 30 * hour);
});

const eventOfMatch = (match: Match) => findEvent(match.fantasyId);

/** The number of plays in each match that the lines include. */
const followed = new WeakMap<Match, number>();

onMatchUpdate((match) => {
  const event = eventOfMatch(match);
  const { length } = playsOf(match);
  if (!event && matches.includes(match)) addMatch(match);
  else if (event && (followed.get(match) !== length || event.status !== statusOfMatch(match))) updateFromCourse(event);
  followed.set(match, length);
});

/** Before games, one line moves every few seconds. */
const ticksBetweenMoves = 4;
let ticks = 0;

function moveSomeLine() {
  const scheduled = events.filter(({ status }) => status === "SCHEDULED");
  const event = scheduled[between(random, 0, scheduled.length - 1)];
  const players = event ? playersOf(event) : [];
  const player = players[between(random, 0, players.length - 1)];
  const lines = player ? linesOf(player).filter(({ isHeld }) => !isHeld) : [];
  const line = lines[between(random, 0, lines.length - 1)];
  const step = random() < 0.5 ? -1 : 1;
  if (event && player && line && lineOf(line) + step > 0)
    changeLine(event, player, line, { number: lineOf(line) + step });
}

clock.onTick(() => {
  ticks += 1;
  for (const [event, course] of courses)
    if (!("match" in course) || event.status === "SCHEDULED") updateFromCourse(event);
  if (ticks % ticksBetweenMoves === 0) moveSomeLine();
});
