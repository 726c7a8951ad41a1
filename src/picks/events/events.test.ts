import {
  anEvent,
  aPlayer,
  aPlayerAttribute,
  aProjection,
  aTeam,
  aVenue,
} from "../../../local-backend/world/picks/records.ts";
import type { League } from "../../foundation/graphql/enumerations";
import { createEventDescriptionLabel } from "./eventLabels";
import type { EventV2, Player } from "./events";
import { eventUtils } from "./events";
import { gameUtils } from "./gameUtils";
import {
  createPropsForPickOut,
  formatPlayerPositionAndTeam,
  getPlayerArcDetails,
  getPlayerJerseyNumber,
  getPlayerPositionOrRank,
} from "./playerDetails";
import { filterPlayers, generateLobbyPlayerCards, sortTrendingPlayers } from "./players";
import { sortEvents } from "./sortEvents";

const now = new Date("2024-09-05T12:00");
beforeAll(() => jest.useFakeTimers({ now }));

const playerOf = (lastName: string, changes: Parameters<typeof aPlayer>[0] = {}) =>
  aPlayer({ id: lastName, lastName, position: null, projections: [], ...changes });
const teamOf = (name: string, players = [playerOf(name)], league: League = "MLB") =>
  aTeam({ id: name, name, league, players });

const date = "2024-09-05T23:05Z";
const eventOf = (changes: Parameters<typeof anEvent<"TeamVersusEvent">>[1] = {}) =>
  anEvent("TeamVersusEvent", {
    league: "MLB",
    date,
    teams: [teamOf("TEX", [playerOf("Away")]), teamOf("CHW", [playerOf("Home")])],
    ...changes,
  });

const golfTournament = (changes: Parameters<typeof anEvent<"IndividualTournamentEvent">>[1] = {}) =>
  anEvent("IndividualTournamentEvent", { league: "PGA", date, name: "The Open", status: "IN_PROGRESS", ...changes });

test.each<[start: string, end: string, text: string]>([
  ["2024-09-05T12:00", "2024-09-05T12:00", "Sep 5"],
  ["2024-09-05T12:00", "2024-09-08T12:00", "Sep 5 - 8"],
  ["2024-08-29T12:00", "2024-09-01T12:00", "Aug 29 - Sep 1"],
  ["", "2024-09-01T12:00", ""],
])("a tournament from %j to %j: %j", (start, end, text) =>
  expect(gameUtils.formatTournamentDates(start, end)).toBe(text),
);

const golferWithTeeTime = playerOf("Golfer", {
  attributes: [aPlayerAttribute("TEE_TIME", "2024-09-06T12:10Z")],
});

test.each<[name: string, event: EventV2, player: Player | undefined, label: string]>([
  ["an event to come", eventOf({}), undefined, "Today, 7:05 PM"],
  ["an overdue event", eventOf({ date: "2024-09-05T15:59Z" }), undefined, "Starting soon"],
  ["a delayed event", eventOf({ status: "DELAYED" }), undefined, "Starting soon"],
  ["a live event", eventOf({ status: "IN_PROGRESS" }), undefined, "LIVE"],
  ["a golfer with a tee time", golfTournament(), golferWithTeeTime, "Fri, 8:10 AM"],
  ["a golfer without a tee time", golfTournament(), playerOf("Golfer"), "Thu, No Tee Time"],
  [
    "a golfer without a tee time, with an invalid date",
    golfTournament({ date: "soon" }),
    playerOf("Golfer"),
    "No Tee Time",
  ],
  ["a tournament without a golfer", golfTournament(), undefined, ""],
])("the time label: %s", (_, event, player, label) => expect(gameUtils.createTimeLabel(event, player)).toBe(label));

const fight = (...names: string[]) =>
  anEvent("IndividualVersusEvent", { league: "UFC", date, players: names.map((name) => playerOf(name)) });

test.each<[name: string, subject: object, description: object]>([
  ["no event", { event: undefined }, { versusText: "-", eventTime: "-", tournamentName: "-" }],
  ["away", { player: playerOf("Away") }, { versusText: "@ CHW", eventTime: "Today, 7:05 PM", tournamentName: "" }],
  ["at home", { player: playerOf("Home") }, { versusText: "vs TEX" }],
  ["a season", { event: eventOf({ league: "NFL_FULL_SEASON" }) }, { versusText: "Full Season" }],
  [
    "a tournament",
    { event: golfTournament(), player: golferWithTeeTime },
    { tournamentName: "The Open", versusText: "" },
  ],
  ["a fight", { event: fight("One", "Two"), player: playerOf("One") }, { versusText: "vs Two" }],
  ["a fight of three", { event: fight("One", "Two", "Three"), player: playerOf("One") }, { versusText: "" }],
  ["a running pick", { event: eventOf({ status: "IN_PROGRESS" }), projectionStatus: {} }, { eventTime: "Current: -" }],
  [
    "a settled pick",
    { event: eventOf({ status: "OVERTIME" }), projectionStatus: { currentValue: 0, result: "WIN" } },
    { eventTime: "Final: 0" },
  ],
  [
    "a void pick",
    { event: eventOf({ status: "FINAL" }), projectionStatus: { result: "VOID" } },
    { eventTime: "Today, 7:05 PM" },
  ],
])("an event's description: %s", (_, subject, description) =>
  expect(createEventDescriptionLabel({ event: eventOf({}), player: undefined, ...subject })).toMatchObject(description),
);

test("event titles and venues", () => {
  const titles = (["MLB", "NFL_FULL_SEASON", "UFC"] as const).map((league) =>
    gameUtils.createTitleLabel(eventOf({ teams: [teamOf("TEX", [], league), teamOf("CHW")] })),
  );
  expect(titles).toEqual(["TEX @ CHW", "TEX & CHW", "TEX vs CHW"]);
  expect(gameUtils.createTitleLabel(golfTournament())).toBe("The Open");
  const venueDetails = aVenue("Globe Life Field", null);
  expect(gameUtils.createInfoLabel(eventOf({ venueDetails }))).toBe("Globe Life Field • USA");
});

const rankAttribute = aPlayerAttribute("GOLF_RANK", "12");
const countryAttribute = aPlayerAttribute("COUNTRY_CODE", "USA");

test("a player's position, a golfer's rank and country, and a college player's jersey number", () => {
  const golfers = [[rankAttribute, countryAttribute], [rankAttribute], [countryAttribute], []].map((attributes) =>
    playerOf("Golfer", { attributes }),
  );
  expect(golfers.map((golfer) => formatPlayerPositionAndTeam(golfer, "", golfTournament()))).toEqual([
    " • #12, USA",
    " • #12",
    " • USA",
    "",
  ]);
  expect(golfers.map((golfer) => getPlayerPositionOrRank(golfer, golfTournament()))).toEqual(["#12", "#12", "#", "#"]);
  expect(formatPlayerPositionAndTeam({ position: "SP" }, "TEX", eventOf({}))).toBe(" • SP, TEX");
  // 99 stands for an unknown number. Professionals have a photo instead of a number.
  expect([getPlayerJerseyNumber("CFB", undefined), getPlayerJerseyNumber("NBA", 23)]).toEqual([99, null]);
});

const fantasyPoints = (value: number) => [aProjection({ name: "Fantasy PTS", value })];
const namesOf = (players: { lastName: string }[]) => players.map(({ lastName }) => lastName);

test("each team's players are sorted by position, points and name, and two with the same name are listed once", () => {
  const pitchers = [
    playerOf("Low", { position: "SP", projections: fantasyPoints(5) }),
    playerOf("High", { position: "SP", projections: fantasyPoints(9) }),
    playerOf("Batter", { position: "C" }),
    playerOf("Unlisted", { position: "X" }),
    playerOf("High", { id: "other", position: "SP" }),
  ];
  const event = eventOf({ teams: [teamOf("TEX", pitchers), teamOf("CHW", [playerOf("B"), playerOf("A")])] });
  const positions = [{ position: "C" }, { position: "SP" }];
  expect(namesOf(gameUtils.filterAndSortPlayers(event, positions))).toEqual([
    "Unlisted",
    "Batter",
    "High",
    "Low",
    "A",
    "B",
  ]);
  expect(namesOf(gameUtils.filterAndSortPlayers(event, positions, ({ position }) => position === "C"))).toEqual([
    "Batter",
  ]);
  // Golfers have no positions, so they are neither filtered nor sorted.
  const competitors = golfTournament({ players: [playerOf("Z"), playerOf("A"), playerOf("Z")] });
  expect(namesOf(gameUtils.filterAndSortPlayers(competitors, positions, () => false))).toEqual(["Z", "A"]);
});

test("players are sorted by a statistic: the best value, then the earliest game, then the away team", () => {
  const withValue = (name: string, value: number) =>
    playerOf(name, { projections: [aProjection({ key: "HITS", value }), aProjection({ key: "STROKES", value })] });
  const late = eventOf({
    date: "2024-09-07",
    teams: [teamOf("A", [withValue("late", 2)]), teamOf("B", [withValue("best", 3)])],
  });
  const early = eventOf({
    date: "2024-09-06",
    teams: [teamOf("C", [withValue("away", 2)]), teamOf("D", [withValue("home", 2), playerOf("none")])],
  });
  const sort = (key: string) => namesOf(gameUtils.filterAndSortPlayersOnProjectionView([late, early], key, () => true));
  expect(sort("HITS")).toEqual(["best", "away", "home", "late", "none"]);
  // Fewer strokes are better, and a player without the statistic counts as 0.
  expect(sort("STROKES")).toEqual(["none", "away", "home", "late", "best"]);
});

test("players listed outside their events keep their team and league, discounted ones first", () => {
  const unknown = { __typename: "Concert" } as never;
  const cards = generateLobbyPlayerCards([eventOf({}), unknown, golfTournament({ players: [playerOf("Away")] })]);
  expect(cards.map(({ lastName, team, league }) => [lastName, team?.name, league])).toEqual([
    ["Away", "TEX", "MLB"],
    ["Home", "CHW", "MLB"],
    ["Away", undefined, "PGA"],
  ]);
  const discounted = {
    ...cards[1],
    projections: [aProjection({ type: "SPECIAL" })],
  } as (typeof cards)[0];
  expect(namesOf([...cards.slice(0, 1), discounted].sort(sortTrendingPlayers))).toEqual(["Home", "Away"]);
});

test("a player who is listed twice counts once", () => {
  expect(filterPlayers([playerOf("A"), playerOf("A"), playerOf("B")])).toHaveLength(2);
});

test("the map of an event's players contains both teams", () => {
  expect(eventUtils.getAllPlayersAsMap([eventOf({})]).size).toBe(2);
});

test("the data of a player's card and picture", () => {
  const player = playerOf("Ham", { attributes: [countryAttribute] });
  const team = { name: "TEX", largeIcon: "logo" };
  const framed = ["PGA", "CFB", "NBA"].map((league) => getPlayerArcDetails(player, league, team));
  expect(framed.map(({ arcText }) => arcText)).toEqual(["USA", "TEX", undefined]);
  expect(getPlayerArcDetails(player, "CFB", undefined)).toEqual({});

  const event = eventOf({});
  expect(createPropsForPickOut({ event, playerProjections: [], player })).toEqual({
    event,
    player: { ...player, league: event.league, sport: event.sport, projections: [] },
  });
  expect(createPropsForPickOut({ event: undefined, playerProjections: [], player })).toBeUndefined();
});

test("events are sorted by date and away team, fights keep the order of their card", () => {
  const named = (name: string, date: string, league: League = "MLB") =>
    eventOf({ date, league, teams: [teamOf(name)] });
  const order = (events: EventV2[]) => events.sort(sortEvents).map((event) => eventUtils.getTeams(event)[0]?.name);
  expect(order([named("C", "2"), named("B", "1"), named("A", "2")])).toEqual(["B", "A", "C"]);
  expect(order([named("C", "2", "UFC"), named("B", "1", "UFC")])).toEqual(["C", "B"]);
});

test.each([
  { view: "tile", isVoided: true, isLive: true, color: "red2" },
  { view: "tile", isVoided: true, isLive: false, color: "gray2" },
  { isVoided: true, isLive: true, color: "gray4" },
  { isVoided: false, isLive: true, color: "red2" },
  { isVoided: false, isLive: false, color: "purple" },
])("the colour of an event's text: %j", ({ view, isVoided, isLive, color }) =>
  expect(gameUtils.getEventInfoTextColor(isVoided, isLive, "purple", /* isSuspended */ false, view)).toBe(color),
);
