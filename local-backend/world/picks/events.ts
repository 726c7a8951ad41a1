import { clock } from "../../core/clock.ts";
import { createPublisher } from "../../core/publisher.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
import { between, type Random, seededRandom } from "../random.ts";
import { averageOf, endingsOf } from "../sports/forecast.ts";
import type { Side } from "../sports/games/game.ts";
import type { GameTotals } from "../sports/games/gameTotals.ts";
import { statisticReader } from "../sports/games/statistics.ts";
import { type Match, matches, onMatchUpdate, playsOf, totalsOf } from "../sports/matches.ts";
import type { Team as MatchTeam } from "../sports/teams.ts";
import { leagues } from "./leagues.ts";
import {
  createLines,
  isSharedByPlayers,
  type Line,
  lineValueOf,
  moveLine,
  moveWithRegularLine,
  setLineType,
  updateLines,
} from "./lines.ts";
import { aPlayer, rosterOf } from "./players.ts";
import * as records from "./records.ts";
import { aFeedId, anEvent, anEventAttribute, aPlayerAttribute, aVenue, type PicksEvent } from "./records.ts";
import type { EventStatus, IndividualVersusEvent, League, Outcome, Player, PlayerMarket, Team } from "./schema.ts";

/** What determines an event's status: the match that it shares with the sportsbook, or fixed times. */
type EventTiming = { match: Match } | { startsAt: number; endsAt: number };

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;

export const events: PicksEvent[] = [];
const timings = new Map<PicksEvent, EventTiming>();
/** Statuses set by tests or developers. They override the event's timing. */
const overriddenStatuses = new Map<PicksEvent, EventStatus>();

export const findEvent = (id: string | null | undefined) => events.find((event) => event.id === id);

const upcomingAndLiveStatuses = new Set<EventStatus>(["SCHEDULED", "DELAYED", "IN_PROGRESS"]);
export const isUpcomingOrLive = ({ status }: Pick<PicksEvent, "status">) => upcomingAndLiveStatuses.has(status);

const finishedStatuses = new Set<EventStatus>(["FINAL", "OVERTIME", "SHOOTOUT"]);
export const isOver = ({ status }: Pick<PicksEvent, "status">) => finishedStatuses.has(status);
const calledOffStatuses = new Set<EventStatus>(["CANCELED", "POSTPONED", "FORFEIT", "NOT_NECESSARY"]);
export const isCalledOff = ({ status }: Pick<PicksEvent, "status">) => calledOffStatuses.has(status);

export const teamsOf = (event: PicksEvent): Team[] => ("teams" in event && event.teams) || [];
export const playersOf = (event: PicksEvent): Player[] =>
  "players" in event ? (event.players ?? []) : teamsOf(event).flatMap((team) => team.players ?? []);
/** The lines of a player. The API calls them "projections", but its messages about changed lines call them "markets". */
export const linesOf = (player: Player) => (player.projections ?? []) as Line[];

/** Returns the event with these players only. */
export function withOnlyPlayers(event: PicksEvent, ids: ReadonlySet<string>): PicksEvent {
  const chosen = (players: Player[] | null | undefined) => players?.filter(({ id }) => ids.has(id)) ?? [];
  if ("players" in event) return { ...event, players: chosen(event.players) };
  return { ...event, teams: teamsOf(event).map((team) => ({ ...team, players: chosen(team.players) })) } as PicksEvent;
}

const eventUpdates = createPublisher<[event: PicksEvent]>();
/** Subscribes to changed events. */
export const onEventUpdate = eventUpdates.subscribe;

const marketUpdates = createPublisher<[event: PicksEvent, markets: PlayerMarket[]]>();
/** Subscribes to changed lines, by player. */
export const onMarketUpdate = marketUpdates.subscribe;

function publishChanges(event: PicksEvent, changedLines: Map<Player, Line[]>) {
  const markets = [...changedLines].map(([{ id }, lines]) => ({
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

const statusFrom = (timing: EventTiming): EventStatus => {
  if ("match" in timing) return statusOfMatch(timing.match);
  if (clock.now() >= timing.endsAt) return "FINAL";
  return clock.now() >= timing.startsAt ? "IN_PROGRESS" : "SCHEDULED";
};

/** The share of the event that is still to be played, from 1 down to 0. */
const remainingShareOf = (event: PicksEvent) => {
  const timing = timings.get(event);
  if (isOver(event) || !timing) return 0;
  if ("match" in timing) return timing.match.remainingShare;
  const remaining = (timing.endsAt - clock.now()) / (timing.endsAt - timing.startsAt);
  return Math.min(1, Math.max(0, remaining));
};

/**
 * Returns a function that simulates the possible endings of the event's game, once. Returns undefined if the event takes no picks
 * during the game: only those do that the sportsbook has, too.
 */
function endingsReaderOf(event: PicksEvent): (() => GameTotals[]) | undefined {
  const timing = timings.get(event);
  const isInSportsbook = event.dataFeedSourceIds?.some(({ source }) => source === "PAM");
  if (!isInSportsbook || !timing || !("match" in timing)) return undefined;
  let endings: GameTotals[] | undefined;
  return () => {
    endings ??= endingsOf(timing.match);
    return endings;
  };
}

/** Updates an event's status and lines, and publishes what has changed. */
function updateEvent(event: PicksEvent) {
  const timing = timings.get(event);
  if (!timing) return;
  const statusBefore = event.status;
  event.status = overriddenStatuses.get(event) ?? statusFrom(timing);
  const isNewStatus = event.status !== statusBefore;
  if (!isNewStatus && event.status !== "IN_PROGRESS") return;
  const changedLines = new Map<Player, Line[]>();
  const getEndings = endingsReaderOf(event);
  if (event.status === "IN_PROGRESS" || isOver(event))
    for (const player of playersOf(event)) {
      const changed = updateLines(linesOf(player), remainingShareOf(event), getEndings);
      if (changed.length) changedLines.set(player, changed);
    }
  if (changedLines.size || isNewStatus) publishChanges(event, changedLines);
}

/** Overrides an event's status, so that its match no longer changes it. */
export function overrideStatus(event: PicksEvent, status: EventStatus) {
  overriddenStatuses.set(event, status);
  updateEvent(event);
}

export type LineChange = {
  /** The line's new value. */
  number?: number;
  currentValue?: number;
  isSuspended?: boolean;
  type?: Line["type"];
  /** The outcome that can no longer be picked. */
  closed?: Outcome;
};

/** Changes a line and notifies all subscribers. */
export function changeLine(event: PicksEvent, player: Player, line: Line, change: LineChange) {
  if (change.type) setLineType(line, change.type);
  if (change.number !== undefined) moveLine(line, change.number);
  if (change.closed)
    line.allowedOptions = line.allowedOptions?.filter(({ outcome }) => outcome !== change.closed) ?? [];
  if (change.currentValue !== undefined) line.currentValue = change.currentValue;
  if (change.isSuspended !== undefined) {
    line.isSuspendedManually = change.isSuspended;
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

/** Returns a player's average and current statistic in a match. It is counted from the plays that also decide bets. */
function getGameStatistic(match: Match, side: Side, lineupIndex: number, key: string) {
  const read = statisticReader(match.league.name, side, lineupIndex, key);
  return {
    average: averageOf(match, side, lineupIndex, key),
    read: () => read(totalsOf(match).statistics),
    readFinal: ({ statistics }: GameTotals) => read(statistics),
  };
}

/** Adds an event, and creates its players' lines. In a showcase, there are lines of most types. */
function addEvent(event: PicksEvent, timing: EventTiming, { isShowcase = false } = {}) {
  event.date = new Date("match" in timing ? timing.match.startsAt : timing.startsAt).toISOString();
  const { statistics } = leagues[event.league];
  // The away team comes first.
  const lineups = "players" in event ? [event.players ?? []] : teamsOf(event).map((team) => team.players ?? []);
  for (const [teamIndex, lineup] of lineups.entries())
    for (const [lineupIndex, player] of lineup.entries()) {
      const side = teamIndex === 0 ? "away" : "home";
      player.projections = createLines({
        eventId: event.id,
        player,
        statistics,
        lineupIndex,
        lineupSize: lineup.length,
        isShowcase,
        ...("match" in timing && {
          getGameStatistic: (key: string) => getGameStatistic(timing.match, side, lineupIndex, key),
        }),
      });
    }
  events.push(event);
  timings.set(event, timing);
  updateEvent(event);
}

/** The Picks service doesn't know this live baseball game's id in the sportsbook, so the game has neither a scoreboard nor live lines. */
const gameWithoutSportsbookId = "mlb-2";

function addMatch(match: Match) {
  const { fantasyId: id, home, away, league } = match;
  addEvent(
    anEvent("TeamVersusEvent", {
      id,
      ...leagueFields(league.name),
      name: `${away.shortCode} @ ${home.shortCode}`,
      dataFeedSourceIds: id === gameWithoutSportsbookId ? [] : [aFeedId(match.id)],
      teams: [aTeam(league.name, away), aTeam(league.name, home)],
    }),
    { match },
    // The first match of each league shows most types of lines.
    { isShowcase: id === `${league.name.toLowerCase()}-1` },
  );
}

type CollegeColors = Pick<MatchTeam, "primaryColor" | "secondaryColor">;

const aCollege = (id: string, place: string, alias: string, shortCode: string, colors: CollegeColors): MatchTeam => ({
  id,
  name: `${place} ${alias}`,
  alias,
  shortCode,
  ...colors,
});

const foxes = aCollege("901", "Ridgefield", "Foxes", "RDG", { primaryColor: "#7A1F2B", secondaryColor: "#E8C468" });
const herons = aCollege("902", "Lakemont", "Herons", "LKM", { primaryColor: "#12476B", secondaryColor: "#9BD1E5" });
const rams = aCollege("903", "Summit State", "Rams", "SMT", { primaryColor: "#2E4A1F", secondaryColor: "#F2E9C9" });
const pilots = aCollege("904", "Harborview", "Pilots", "HBV", { primaryColor: "#1B2A52", secondaryColor: "#F08A24" });

const owls = aCollege("905", "Northgate", "Owls", "NGT", { primaryColor: "#4B2E83", secondaryColor: "#E3C16F" });
const badgers = aCollege("906", "Cedar Valley", "Badgers", "CDV", {
  primaryColor: "#0F5C4D",
  secondaryColor: "#FFFFFF",
});

/** Returns the time after this many hours, rounded up to a full half hour. */
const startIn = (hours: number) => Math.ceil((clock.now() + hours * hour) / (hour / 2)) * (hour / 2);

/** Returns the number of a league's next event, for its id. */
const nextNumber = (league: League) => events.filter((event) => event.league === league).length + 1;

/** The games of one day, three hours apart. No college plays twice. */
const collegeGames = [
  { away: foxes, home: herons },
  { away: rams, home: pilots },
  { away: owls, home: badgers },
];

function addCollegeGames(league: League, hoursToFirst: number) {
  // Each college has a football and a basketball team, with different players. Their ids start with the team's id.
  const collegeTeam = (team: MatchTeam) => aTeam(league, { ...team, id: `${team.id}${league === "CFB" ? 1 : 2}` });
  for (const [index, { away, home }] of collegeGames.entries()) {
    const startsAt = startIn(hoursToFirst + 3 * index);
    addEvent(
      anEvent("TeamVersusEvent", {
        id: `${league.toLowerCase()}-${nextNumber(league)}`,
        ...leagueFields(league),
        name: `${away.shortCode} @ ${home.shortCode}`,
        teams: [collegeTeam(away), collegeTeam(home)],
      }),
      { startsAt, endsAt: startsAt + 2.5 * hour },
    );
  }
}

const addFight = (startsAt: number, changes: Partial<IndividualVersusEvent> = {}) => {
  const number = nextNumber("UFC");
  const players = [1, 2].map((corner) => aPlayer({ id: `95${number}0${corner}`, jerseyNumber: null }));
  addEvent(
    anEvent("IndividualVersusEvent", {
      id: `ufc-${number}`,
      ...leagueFields("UFC"),
      name: players.map(({ lastName }) => lastName).join(" vs "),
      attributes: [anEventAttribute("NAME", "Fight Night: Las Vegas")],
      players,
      ...changes,
    }),
    { startsAt, endsAt: startsAt + 25 * minute },
  );
};

function addFightNight() {
  addFight(startIn(20), {
    headerImage: "/services/pictures/promotions/fight-night.svg",
    venueDetails: aVenue("Desert Arena", "Las Vegas"),
  });
  addFight(startIn(21));
}

const countries = ["USA", "ESP", "IRL", "KOR", "AUS", "SWE", "JPN", "CAN"];

/** Some golfers lack a tee time or a country. */
const aGolfer = (number: number, startsAt: number) =>
  aPlayer({
    id: `960${String(number).padStart(2, "0")}`,
    jerseyNumber: null,
    attributes: [
      aPlayerAttribute("GOLF_RANK", String(number * 3)),
      ...(number % 4 ? [aPlayerAttribute("TEE_TIME", new Date(startsAt + number * 11 * minute).toISOString())] : []),
      ...(number % 7 ? [aPlayerAttribute("COUNTRY_CODE", countries[number % countries.length] ?? "USA")] : []),
    ],
  });

/** Adds the next of a tournament's four rounds. There is one a day. */
const addGolfRound = (startsAt: number) => {
  const number = nextNumber("PGA");
  const round = ((number - 1) % 4) + 1;
  const roundLength = 8 * hour;
  const tournamentStart = startsAt - (round - 1) * day;
  addEvent(
    anEvent("IndividualTournamentEvent", {
      id: `pga-${number}`,
      ...leagueFields("PGA"),
      dedicated: true,
      name: "Pelican Bay Open",
      headerImage: "/services/pictures/promotions/pelican-bay.svg",
      venueDetails: aVenue("Pelican Bay Golf Club", "Naples"),
      attributes: [
        anEventAttribute("ROUND_NUMBER", String(round)),
        anEventAttribute("NAME", "Pelican Bay Open"),
        anEventAttribute("TOURNAMENT_START_DATE_TIME", new Date(tournamentStart).toISOString()),
        anEventAttribute("TOURNAMENT_END_DATE_TIME", new Date(tournamentStart + 3 * day + roundLength).toISOString()),
      ],
      players: Array.from({ length: 18 }, (_, index) => aGolfer(index + 1, startsAt)),
    }),
    { startsAt, endsAt: startsAt + roundLength },
  );
};

const addSeason = (away: MatchTeam, home: MatchTeam, startsAt: number) =>
  addEvent(
    anEvent("TeamTournamentEvent", {
      id: "nfl-season-1",
      ...leagueFields("NFL_FULL_SEASON"),
      name: "Full Season",
      // With other team ids, the players differ from those in the teams' games.
      teams: [away, home].map((team) => aTeam("NFL_FULL_SEASON", { ...team, id: `9${team.id}` })),
    }),
    { startsAt, endsAt: startsAt + 150 * day },
  );

/** A second game of the same teams, so that their players are offered in two games. */
const addDoubleHeader = ({ away, home, startsAt }: Match) =>
  addEvent(
    anEvent("TeamVersusEvent", {
      id: "mlb-second-game",
      ...leagueFields("MLB"),
      name: `${away.shortCode} @ ${home.shortCode}`,
      teams: [aTeam("MLB", away), aTeam("MLB", home)],
    }),
    { startsAt: startsAt + 5 * hour, endsAt: startsAt + 8 * hour },
  );

/** Announces the next college games and fights when the last ones have begun, and the next round of golf after the last one. */
function announceEvents() {
  const hasScheduled = (league: League) =>
    events.some((event) => event.league === league && event.status === "SCHEDULED");
  for (const league of ["CFB", "CBB"] as const) if (!hasScheduled(league)) addCollegeGames(league, 19);
  if (!hasScheduled("UFC")) addFightNight();
  if (!events.some((event) => event.league === "PGA" && isUpcomingOrLive(event))) addGolfRound(startIn(16));
}

let random: Random;

runNowAndOnReset(() => {
  events.length = 0;
  timings.clear();
  overriddenStatuses.clear();
  random = seededRandom("lines move");
  matches.forEach(addMatch);
  const nextGame = (league: League) =>
    matches.find((match) => match.league.name === league && match.startsAt > clock.now() && !match.delay);
  const baseball = nextGame("MLB");
  if (baseball) addDoubleHeader(baseball);
  const football = nextGame("NFL");
  if (football) addSeason(football.away, football.home, startIn(30 * 24));
  for (const league of ["CFB", "CBB"] as const) addCollegeGames(league, -1);
  addFightNight();
  addGolfRound(startIn(30));
});

/** How many plays each match had when its event's lines were last updated. */
const countedPlays = new WeakMap<Match, number>();

onMatchUpdate((match) => {
  const event = findEvent(match.fantasyId);
  const { length } = playsOf(match);
  if (event) {
    const hasNewPlays = countedPlays.get(match) !== length;
    if (hasNewPlays || event.status !== statusOfMatch(match)) updateEvent(event);
  } else if (matches.includes(match)) addMatch(match); // a new match, not one that a reset has removed
  countedPlays.set(match, length);
});

/** Before games, the lines of one player's statistic move three times a minute. */
const ticksBetweenMoves = 20;
let ticks = 0;

function moveRandomLine() {
  const scheduled = events.filter(({ status }) => status === "SCHEDULED");
  const event = scheduled[between(random, 0, scheduled.length - 1)];
  const players = event ? playersOf(event) : [];
  const player = players[between(random, 0, players.length - 1)];
  const movableLinesOf = (each: Player) => linesOf(each).filter(({ isSuspendedManually }) => !isSuspendedManually);
  const lines = player ? movableLinesOf(player) : [];
  const statistic = lines[between(random, 0, lines.length - 1)]?.key;
  const step = random() < 0.5 ? -1 : 1;
  if (!event || !player || !statistic) return;
  const movedPlayers = isSharedByPlayers(statistic) ? players : [player];
  const moved = new Map(
    movedPlayers.map((each) => [each, movableLinesOf(each).filter(({ key }) => key === statistic)]),
  );
  const movedLines = [...moved.values()].flat();
  if (movedLines.some((line) => lineValueOf(line) + step <= 0)) return;
  for (const line of movedLines) moveWithRegularLine(line, step);
  publishChanges(event, moved);
}

clock.onTick(() => {
  ticks += 1;
  for (const [event, timing] of timings) {
    // A match publishes its own updates once it has begun. Before that, only the time shows that it is delayed.
    const changesWithTime = !("match" in timing) || event.status === "SCHEDULED";
    if (changesWithTime) updateEvent(event);
  }
  announceEvents();
  if (ticks % ticksBetweenMoves === 0) moveRandomLine();
});
