/*
 * Runs the app's own GraphQL operations against a real server on a free port, over HTTP and over a
 * WebSocket. The server shares this process, so the tests also reach into its state directly: they
 * turn switches, move the clock, and read the user's wallet and the ledger. That state is reset
 * before each test, and the tests have to run one at a time. Most checks build picks from the
 * offered games, place an entry with them and then look at what the entry, the wallet or a
 * subscription says.
 */
import { deepEqual, equal, ok, rejects } from "node:assert/strict";
import { readdirSync, readFileSync } from "node:fs";
import type { Server } from "node:http";
import type { AddressInfo } from "node:net";
import { after, before, beforeEach, test } from "node:test";
import { parse, print, separateOperations } from "graphql";
import { createClient } from "graphql-ws/client";
import { WebSocket } from "ws";
import { issueAccessToken } from "../core/accessTokens.ts";
import { clock } from "../core/clock.ts";
import { ledger } from "../core/ledger.ts";
import { resetWorld } from "../core/onReset.ts";
import { listen } from "../core/server.ts";
import { switches, turnSwitch } from "../core/switches.ts";
import { findUser, type User } from "../world/users.ts";

/**
 * Resolved from this file's address, so the working directory does not matter.
 */
const folder = new URL("../../src/foundation/graphql/", import.meta.url);
/**
 * The documents are later joined before they are separated, so an operation can use a fragment
 * from another file.
 */
const files = readdirSync(folder).filter((name) => name.endsWith(".graphql"));
/** What the app really sends. */
const operations = separateOperations(
  parse(files.map((name) => readFileSync(new URL(name, folder), "utf8")).join("\n")),
);
/**
 * The printed text holds one operation with the fragments it needs. A name that belongs to no
 * operation is parsed as GraphQL text itself.
 */
const textOf = (name: string) => print(operations[name] ?? parse(name));

let server: Server;
let address: string;
let user: User;

before(async () => {
  // Port 0 lets the operating system choose a free port, which is then read from the listening
  // server.
  server = await listen(0, { answer: (_, response) => response.end() });
  address = `localhost:${(server.address() as AddressInfo).port}/services`;
});
// `close` stops accepting connections, and the second call ends those that are still open, which
// could otherwise delay the end of the run.
after(() => {
  server.close();
  server.closeAllConnections();
});
// Clears what an earlier test may have left. The clock is paused, so games do not progress between
// two steps of a test unless the test makes them. The user is looked up after the reset, so that
// the tests work with the user of the new world.
beforeEach(() => {
  for (const held of switches.values()) held.take();
  clock.reset();
  clock.setRunning(false);
  ledger.clear();
  resetWorld();
  user = findUser("1001") as User;
});

/**
 * The default token is issued anew for each call, at the clock's current time and for the current
 * user. An empty string does not trigger the default, so `headersOf("")` describes a guest.
 */
const headersOf = (token = issueAccessToken(user)): Record<string, string> => ({
  "Content-Type": "application/json",
  "Fantasy-Api-Version": "8.0",
  "Fantasy-Application-Version": "1.0.0",
  Jurisdiction: "NJ",
  Channel: "ANDROID",
  Authorization: token,
});

/**
 * Returns the raw response, for tests that expect a refusal and need its status or its errors.
 */
const send = (name: string, variables: object = {}, headers = headersOf()) =>
  fetch(`http://${address}/fantasy/graphql`, {
    method: "POST",
    headers,
    body: JSON.stringify({ query: textOf(name), variables }),
  });

// biome-ignore lint/suspicious/noExplicitAny: the answers of all operations, each checked where it is asked for
type Data = any;

/**
 * For operations that have to succeed: any GraphQL error fails the test here. Arguments left
 * undefined fall back to the defaults of `send`.
 */
async function ask(name: string, variables?: object, headers?: Record<string, string>): Promise<Data> {
  const { data, errors } = await (await send(name, variables, headers)).json();
  deepEqual(errors, undefined);
  return data;
}

/**
 * Goes through the control address of the same server, so a test causes events in the world the
 * way an outside caller would.
 */
const steer = (path: string, body: object) =>
  fetch(`http://${address}/control/${path}`, { method: "POST", body: JSON.stringify(body) });

/**
 * Builds the input of a pick from an event as the server described it. Unless told otherwise it
 * takes the player's first line, and of that line always the first allowed option. The same
 * outcome and value appear twice, inside the projection and beside it.
 */
const toPick = (event: Data, team: Data, player: Data, line = player.projections[0]) => ({
  eventId: event.id,
  marketId: line.marketId,
  projection: {
    name: line.name,
    value: line.value,
    isLive: line.isLive,
    option: { marketOptionId: line.allowedOptions[0].marketOptionId, outcome: line.allowedOptions[0].outcome },
    type: line.type,
    nonRegularPercentage: line.nonRegularPercentage,
    nonRegularValue: line.nonRegularValue,
  },
  league: event.league,
  sport: event.sport,
  outcome: line.allowedOptions[0].outcome,
  teamId: team.id,
  projectionName: line.name,
  projectionValue: line.value,
  playerId: player.id,
});

/** One pick from each of the next basketball games. */
async function somePicks(count: number) {
  // Uses the app's own query, so the picks contain just what the app would know about a game.
  const { getUpcomingEventsV2: events } = await ask("LeagueUpcomingEvents", { league: "NBA" });
  // Games that have already started are left out. If fewer than `count` are scheduled, fewer picks
  // come back.
  const scheduled = events.filter(({ status }: Data) => status === "SCHEDULED").slice(0, count);
  return scheduled.map((event: Data) => {
    // Looks at the player's first line, the one that `toPick` uses. It must be open and offer two
    // outcomes.
    const isOffered = ({ projections: [line] }: Data) =>
      line.marketStatus === "OPENED" && line.allowedOptions.length === 2;
    // Takes one player of the first team per game, so no two picks share a game. A team without a
    // suitable player makes `toPick` throw.
    return toPick(event, event.teams[0], event.teams[0].players.find(isOffered));
  });
}

/**
 * Describes a valid entry of $10 on three picks. The wish replaces whole fields: `{
 * geoInformation: { geoToken: "" } }` also drops the state and the ip.
 */
const anEntry = async (wish: object = {}) => ({
  entry: {
    amount: 10,
    entryRulesId: "rule-perfect",
    gameMode: "PERFECT",
    gameType: "HOUSE",
    username: user.username,
    currency: "USD",
    geoInformation: { geoToken: "token", ip: "", state: "NJ" },
    picks: await somePicks(3),
    ...wish,
  },
});

/**
 * A refused entry is returned as well, because the refusal arrives as data with a `reasonCode` and
 * not as a GraphQL error.
 */
const place = async (wish?: object) => (await ask("CreateEntry", await anEntry(wish))).createEntry;
/**
 * Takes the top of the list of pending entries. The test of the lost answer needs the newest entry
 * to be there, since it never learns that entry's id.
 */
const firstOpenEntry = async () =>
  (await ask("GetFilteredEntriesByPage", { pageable: { page: 0, size: 10 }, filter: { status: "PENDING" } }))
    .getFilteredEntriesByPage.content[0];

test("every query and mutation of the app is answered", async () => {
  // Placed before the table is built, because several rows refer to its id.
  const entry = await place();
  const picks = await somePicks(2);
  // Names one event twice: the three ids must give two events.
  const ids = [picks[0].eventId, picks[0].eventId, picks[1].eventId];
  const mine = { userId: user.id };
  // The rows run in this order and build on each other. "x" is added to the favorites before it is
  // removed, which brings them back to 5, and the entry is canceled last. Pages count from 0, so
  // page 3 lies behind the last of 3 pages and is empty. Two perfect picks pay three times the
  // amount: $10 wins $30.
  const answers: [name: string, variables: object, isRight: (data: Data) => unknown][] = [
    ["GetEntryStatus", { id: entry.id }, ({ getEntry }) => getEntry.state === "ACCEPTED"],
    ["GetEntryDetails", { id: entry.id }, ({ getEntry }) => getEntry.canBeCanceled && getEntry.picks.length === 3],
    ["GetEntryDetails", { id: "" }, ({ getEntry }) => getEntry === null],
    [
      "GetFilteredEntriesByPage",
      { pageable: { page: 3, size: 10 }, filter: { status: "PENDING" } },
      ({ getFilteredEntriesByPage: page }) => !page.content.length && page.currentPage === 3 && page.totalPages === 3,
    ],
    [
      "GetFilteredEntriesByPage",
      { pageable: { page: 0, size: 10 }, filter: { result: "LOSS" } },
      ({ getFilteredEntriesByPage: page }) => page.content.length === 1,
    ],
    ["GetTradingLimitsAndEntryRules", {}, ({ getAllEntryRules }) => getAllEntryRules.length === 2],
    [
      "ValidateEntryWithRules",
      { rulesIds: ["rule-dynamic", "rule-perfect"], entry: { amount: 10, currency: "USD", picks } },
      ({ validateEntryOnEntryRules: [dynamic, perfect] }) =>
        dynamic.status === "INCOMPLETE" && perfect.status === "SUCCESS" && perfect.toWin === 30,
    ],
    [
      "ValidateEntry",
      { entry: { amount: 10, currency: "USD", picks } },
      ({ validateEntry }) => validateEntry.errors[0].key === "INVALID_CRITERIA",
    ],
    ["LeagueUpcomingEvents", { league: "PGA" }, ({ getUpcomingEventsV2: [event] }) => event.players.length > 9],
    [
      "UpcomingEventsConditionalWithPlayers",
      { league: "UFC", withPlayers: true },
      ({ getUpcomingEventsV2: fights }) => fights.length === 2 && fights[1].players.length === 2,
    ],
    [
      "UpcomingEventsConditionalWithPlayers",
      { league: "PGA", withPlayers: false },
      ({ getUpcomingEventsV2: [event] }) => !("players" in event),
    ],
    ["AllLeaguesUpcomingEvents", {}, ({ getUpcomingEventsV2: events }) => events.length > 40],
    ["UpcomingEventsInfo", { ids }, ({ getUpcomingEventsByIdsV2: events }) => events.length === 2],
    ["EventsInfo", { ids: ids[0] }, ({ getEventsByIdsV2: [event] }) => event.teams[1].players[0].projections.length],
    ["EventInfoWithPlayers", { id: ids[0] }, ({ getEventByIdV2: event }) => event.teams.length === 2],
    ["EventInfo", { id: "mlb-1" }, ({ getEventByIdV2: event }) => event.status === "IN_PROGRESS"],
    ["EventInfoWithoutPlayers", { league: "NFL" }, ({ getUpcomingEventsV2: [event] }) => !event.teams[0].players],
    ["TopTenPlayersData", {}, ({ getTopTenPlayersData: events }) => events.length === 10],
    ["LobbyTrendingEvents", {}, ({ getUpcomingLobbyEventsV2: events }) => events.length],
    ["SimulateEvent", { playsStep: 1, timeStep: 1 }, ({ simulateEvent }) => simulateEvent],
    [
      "GetLobbyContent",
      { ...mine, skipTopTen: false, skipTrendingPlayers: true, skipSharedEntries: false, skipFavorites: false },
      (data) =>
        !("getUpcomingLobbyEventsV2" in data) &&
        data.getSharedEntries.length === 5 &&
        data.getUpcomingFavoritePlayerEventsV2.length,
    ],
    ["GetFavoritePlayerIds", mine, ({ getFavoritePlayerIds: favorites }) => favorites.length === 5],
    ["AddFavoritePlayerForUser", { ...mine, playerId: "x" }, (data) => data.addFavoritePlayerForUser.at(-1) === "x"],
    [
      "RemoveFavoritePlayerForUser",
      { ...mine, playerId: "x" },
      (data) => data.removeFavoritePlayerForUser.length === 5,
    ],
    ["getAllLeaguesConfigs", {}, ({ getLeagueConfigs }) => getLeagueConfigs.length === 10],
    ["GetFeaturedEntries", {}, ({ getSharedEntries }) => getSharedEntries[0].entry.picks.length === 3],
    ["GetSharedEntry", { id: "S1" }, ({ getSharedEntry }) => getSharedEntry.title],
    ["CreateShareableEntry", { entryId: entry.id }, ({ createSharedEntry }) => createSharedEntry.id !== entry.id],
    ["GetPoolsByEntryId", { entryId: entry.id }, ({ getPoolsByEntryId }) => getPoolsByEntryId.length === 0],
    ["CancelEntry", { id: entry.id }, ({ cancelEntry }) => cancelEntry.status === "CANCELED"],
  ];
  for (const [name, variables, isRight] of answers) {
    const data = await ask(name, variables);
    // The start of the answer goes into the message, so a failing row shows what came back.
    ok(isRight(data), `${name} ${JSON.stringify(data).slice(0, 400)}`);
  }
  // `place` has already sent CreateEntry, so it needs no row.
  const asked = new Set(["CreateEntry", ...answers.map(([name]) => name)]);
  // An operation that is added to the app's files without a row here fails the test. Those that
  // begin with NotifyOn are subscriptions, which the next test covers.
  deepEqual(
    Object.keys(operations).filter((name) => !asked.has(name) && !name.startsWith("NotifyOn")),
    [],
  );
});

test("subscriptions tell what happens, and only the user's own", async () => {
  // Needs a pending group entry that the reset world already contains, because `place` creates
  // entries of the type HOUSE.
  const group = (
    await ask("GetFilteredEntriesByPage", { pageable: { page: 0, size: 30 }, filter: { status: "PENDING" } })
  ).getFilteredEntriesByPage.content.find(({ gameType }: Data) => gameType === "P2P");
  const { getEventByIdV2: event } = await ask("EventInfoWithPlayers", { id: "nba-1" });
  const [player] = event.teams[0].players;
  // Changes the player's first line to values that the rows can recognize: 99.5 for the line and
  // 12 for the current value.
  const move = () =>
    steer("fantasy/markets", {
      eventId: event.id,
      playerId: player.id,
      key: player.projections[0].key,
      change: { number: 99.5, currentValue: 12 },
    });
  // Voids the first pick of the group entry and leaves the other picks alone.
  const settle = () =>
    steer("fantasy/entries", { id: group.id, playerId: group.picks[0].player.id, result: "VOID", voidType: "REVIVE" });
  // Each row subscribes, makes something happen and checks the first message. The last two rows
  // change the same group entry, first a pick and then its points.
  const told: [name: string, variables: object, happen: () => unknown, isRight: (data: Data) => unknown][] = [
    [
      "NotifyOnMarketForEvents",
      { eventIds: ["nba-2", event.id] },
      move,
      ({ notifyOnMarketForEvents: [market] }) => market.playerId === player.id && market.markets[0].value === 99.5,
    ],
    [
      "NotifyOnMarketForEvent",
      { eventId: event.id },
      move,
      ({ notifyOnMarketForEvent: [market] }) => market.markets[0].currentValue === 12,
    ],
    [
      "NotifyOnSettledEntryOrPick",
      { id: group.id },
      settle,
      ({ notifyOnSettledEntryOrPick: entry }) => entry.picks[0].voidType === "REVIVE",
    ],
    [
      "NotifyOnUpdatedPoolEntry",
      { id: group.id },
      () => steer("fantasy/entries", { id: group.id, points: 500 }),
      ({ notifyOnUpdatedPoolEntry: [pool] }) => pool.entries[0].username === user.username,
    ],
  ];
  // A token travels in the parameters of the connection, not in a header. Without retries, a
  // refused connection fails at once.
  const connect = (token?: string) =>
    createClient({
      url: `ws://${address}/fantasy/subscriptions`,
      webSocketImpl: WebSocket,
      connectionParams: token ? { Authorization: token } : {},
      retryAttempts: 0,
    });
  const socket = connect(issueAccessToken(user));
  for (const [name, variables, happen, isRight] of told) {
    const news = socket.iterate({ query: textOf(name), variables: variables as Record<string, unknown> });
    // Asked for before the event and awaited after it. Awaiting it here would block, because the
    // event that it waits for has not happened yet.
    const next = news.next();
    await new Promise((resolve) => setTimeout(resolve, 50)); // until the server listens
    await happen();
    const { data, errors } = (await next).value as Data;
    ok(isRight(data), `${name} ${JSON.stringify(errors ?? data).slice(0, 400)}`);
    // Ends this subscription, while the connection stays open for the next row.
    await news.return?.();
  }
  await socket.dispose();

  // The group entry belongs to the user, so neither a guest nor a forged token may follow it.
  const entryNews = { query: textOf("NotifyOnSettledEntryOrPick"), variables: { id: group.id } };
  const asGuest = connect();
  // A guest can be refused by a message with errors or by a failing iteration. The catch gives
  // both the same shape.
  const refused = (
    await asGuest
      .iterate(entryNews)
      .next()
      .catch((error) => ({ value: { errors: error } }))
  ).value as Data;
  ok(refused.errors);
  await asGuest.dispose();
  // With a forged token the iteration itself has to fail; a message with errors would not be
  // enough.
  await rejects(connect("forged").iterate(entryNews).next());
});

test("what the real service refuses is refused", async () => {
  // Takes one header out of a complete set, so a refusal can only come from its absence.
  const without = (name: string) => {
    const { [name]: _, ...headers } = headersOf();
    return headers;
  };
  // An empty Authorization header means a guest and is accepted, while a missing one gets 401. The
  // token has to come without "Bearer". Jurisdiction may be absent, but a value that is not known
  // gets 400.
  const statuses: [headers: Record<string, string>, status: number][] = [
    [headersOf(), 200],
    [headersOf(""), 200],
    [without("Jurisdiction"), 200],
    [without("Authorization"), 401],
    [headersOf("forged"), 401],
    [headersOf(`Bearer ${issueAccessToken(user)}`), 401],
    [without("Fantasy-Api-Version"), 400],
    [without("Fantasy-Application-Version"), 400],
    [{ ...headersOf(), Channel: "PHONE" }, 400],
    [{ ...headersOf(), Jurisdiction: "FANTASY" }, 400],
  ];
  for (const [headers, status] of statuses)
    equal((await send("AllLeaguesUpcomingEvents", {}, headers)).status, status, JSON.stringify(headers));
  clock.move(3_600_000);
  // Issued between the two moves, so the token is exactly one hour old when it is sent, and must
  // have expired by then.
  const old = headersOf();
  clock.move(3_600_000);
  equal((await send("AllLeaguesUpcomingEvents", {}, old)).status, 401);

  // Asks for another user's favorites, once as a guest and once as user 1001. Both must get errors
  // and no list.
  const others = { userId: "1002" };
  for (const headers of [headersOf(""), headersOf()]) {
    const { data, errors } = await (await send("GetFavoritePlayerIds", others, headers)).json();
    ok(errors && !data?.getFavoritePlayerIds);
  }
});

test("each scenario switch changes the answer", async () => {
  // Validates three fresh picks against one rule, so the answer has at most one result. It is
  // undefined in the scenario without a perfect result.
  const validate = async () => {
    const entry = { amount: 10, currency: "USD", picks: await somePicks(3) };
    return (await ask("ValidateEntryWithRules", { rulesIds: ["rule-perfect"], entry })).validateEntryOnEntryRules[0];
  };
  // Joins the codes into one text: no errors give "", and a single error gives "402".
  const codes = async () => (await validate())?.errors.map(({ code }: Data) => code).join();
  // Shows how an entry's state develops: in full as placed, then the first letter from each of
  // three polls. "PROCESSING P A A" means that it was accepted by the second poll.
  const look = async () => {
    const { id, state } = await place();
    const states = [state];
    for (let poll = 0; poll < 3; poll += 1) states.push((await ask("GetEntryStatus", { id })).getEntry.state[0]);
    return states.join(" ");
  };
  const refusal = async () => (await place()).reasonCode;
  // Lists the status that the cancellation returns and that of two later polls. If there was an
  // error, true or false follows for whether it has a message; without one, the trailing space is
  // trimmed.
  const cancel = async () => {
    const { id } = await place();
    const { status, error } = (await ask("CancelEntry", { id })).cancelEntry;
    const polls = [];
    for (let poll = 0; poll < 2; poll += 1) polls.push((await ask("GetEntryDetails", { id })).getEntry.status);
    return [status, ...polls, error ? !!error.message : ""].join(" ").trim();
  };
  // Returns a function, so the request is sent when its row is read and the switch has been
  // turned.
  const hasFailed = (name: string, variables: object) => async () =>
    !!(await (await send(name, variables)).json()).errors;
  const favorites = hasFailed("GetFavoritePlayerIds", { userId: user.id });

  // The expected values differ in type: `codes` returns text, so it is compared with "402", and
  // `refusal` returns the number 402.
  const scenarios: [name: string, value: string, read: () => Promise<unknown>, expected: unknown][] = [
    ["lastPick", "as offered", codes, ""],
    ["lastPick", "line moved", codes, "402"],
    ["lastPick", "market suspended", codes, "402"],
    ["lastPick", "type changed", codes, "402"],
    ["lastPick", "outcome gone", codes, "402"],
    ["lastPick", "event gone", codes, "401"],
    ["lastPick", "line moved", refusal, 402],
    ["validation", "restricted pair", async () => (await validate()).errors[0].restrictedPlayerIdPairs.length, 1],
    ["validation", "restricted pairs", async () => (await validate()).errors[0].restrictedPlayerIdPairs.length, 2],
    ["validation", "edge combo", async () => (await validate()).edgeCombos.length, 1],
    [
      "validation",
      "too many edge combos",
      async () => (await validate()).errors[0].key,
      "MAX_EDGE_COMBOS_NUMBER_SURPASSED",
    ],
    ["validation", "amount", codes, "102"],
    ["validation", "no perfect result", validate, undefined],
    ["createEntry", "accepted", look, "ACCEPTED A A A"],
    ["createEntry", "processing, then accepted", look, "PROCESSING P A A"],
    ["createEntry", "processing, then rejected", look, "PROCESSING P R R"],
    ["createEntry", "never settled", look, "PROCESSING P P P"],
    ["createEntry", "refused 101", refusal, 101],
    ["createEntry", "refused 103", refusal, 103],
    ["createEntry", "refused 270", refusal, 270],
    ["createEntry", "refused 402", refusal, 402],
    ["createEntry", "smaller amount", async () => (await place()).amount, 5],
    ["cancelEntry", "canceled", cancel, "CANCELED CANCELED CANCELED"],
    ["cancelEntry", "canceled on the second poll", cancel, "CANCEL_REQUESTED CANCEL_REQUESTED CANCELED"],
    ["cancelEntry", "refused", cancel, "PENDING PENDING PENDING true"],
    ["cancelEntry", "refused without a message", cancel, "PENDING PENDING PENDING false"],
    ["cancelEntry", "never settled", cancel, "CANCEL_REQUESTED CANCEL_REQUESTED CANCEL_REQUESTED"],
    ["favorites", "broken", favorites, true],
    ["leagueConfigs", "broken", hasFailed("getAllLeaguesConfigs", {}), true],
    ["sharedEntries", "broken", hasFailed("GetFeaturedEntries", {}), true],
  ];
  // That is $1000 in cents, enough for all the entries that the rows place, so no row is refused
  // for lack of money by accident.
  user.fantasyWallet.real = 100_000;
  for (const [name, value, read, expected] of scenarios) {
    // Turned right before the row is read, because some rows fetch picks, place an entry and poll
    // it within a single read.
    turnSwitch(`fantasy.${name}`, value);
    deepEqual(await read(), expected, `${name}: ${value}`);
    // A value must not stay for the next row: a `lastPick` that is still in force would change the
    // codes that the rows for `validation` expect.
    switches.get(`fantasy.${name}`)?.take();
  }
});

test("an entry is charged once, and what it ends with is paid once", async () => {
  // Collects the amounts that were booked for one entry, in order. Charges are negative and
  // payments positive.
  const linesOf = (id: string) => ledger.lines.filter(({ reference }) => reference === id).map(({ cents }) => cents);
  const walletBefore = { ...user.fantasyWallet };

  const won = await place();
  deepEqual(linesOf(won.id), [-1000]);
  // Settles the entry twice. The $10 on three picks pay $60, and the second time must not add
  // another line.
  for (let time = 0; time < 2; time += 1) await steer("fantasy/entries", { id: won.id, result: "WIN" });
  deepEqual(linesOf(won.id), [-1000, 6000]);

  // Paid from the free balance. Canceling twice must return the $5 once.
  const canceled = await place({ currency: "FRE", amount: 5 });
  for (let time = 0; time < 2; time += 1) await ask("CancelEntry", { id: canceled.id });
  deepEqual(linesOf(canceled.id), [-500, 500]);

  turnSwitch("fantasy.createEntry", "processing, then rejected");
  const rejected = await place();
  // Polls beyond the moment of the rejection, so that a refund on each poll would show up as extra
  // lines.
  for (let time = 0; time < 4; time += 1) await ask("GetEntryStatus", { id: rejected.id });
  deepEqual(linesOf(rejected.id), [-1000, 1000]);

  // The entry is created and charged although its answer never arrives, so it has to be found
  // through the list.
  turnSwitch("fantasy.createEntry", "answer lost");
  await rejects(place());
  deepEqual(linesOf((await firstOpenEntry()).id), [-1000]);
  turnSwitch("fantasy.createEntry", "accepted");
  // The won entry leaves 5000 more (-1000 + 6000), the rejected one cancels itself out, and the
  // one with the lost answer costs 1000. The free entry does not touch this balance.
  equal(user.fantasyWallet.real, walletBefore.real + 5000 - 1000);

  // Real and bonus money make 900 cents together, which is less than the 1000 of the standard
  // entry, hence the first 103.
  user.fantasyWallet = { real: 600, bonus: 300, free: 0 };
  const linesBefore = ledger.lines.length;
  // All of these cost more than the wallet holds. The last three still get their own codes, so
  // their checks have to come before the one for the balance.
  const refusals: [wish: object, reasonCode: number][] = [
    [{}, 103],
    [{ currency: "FRE", amount: 1 }, 103],
    [{ amount: 501 }, 109],
    [{ picks: await somePicks(1) }, 101],
    [{ geoInformation: { geoToken: "" } }, 400],
  ];
  for (const [wish, reasonCode] of refusals) equal((await place(wish)).reasonCode, reasonCode, JSON.stringify(wish));
  // A refusal must not book anything, not even a charge that is returned later.
  equal(ledger.lines.length, linesBefore);
  // The 800 cents use up the 600 of real money first and take the other 200 from the bonus, which
  // leaves 100.
  await place({ amount: 8 });
  deepEqual(user.fantasyWallet, { real: 0, bonus: 100, free: 0 });
});

test("games decide their entries, to the cent", async () => {
  // A broken amount shows that nothing is rounded to whole dollars: $2.50 at six times the stake
  // is $15, or 1500 cents.
  const { id, picks } = await ask("GetEntryDetails", { id: (await place({ amount: 2.5 })).id }).then(
    (data) => data.getEntry,
  );
  // Raises each player's current value to one above the line, which has to be enough to win the
  // pick. No result is set by hand, unlike in the previous test.
  for (const { eventId, player, projection } of picks)
    await steer("fantasy/markets", {
      eventId,
      playerId: player.id,
      key: projection.key,
      change: { currentValue: projection.value + 1 },
    });
  // Asked again, because the first answer still describes the entry before the games changed.
  const { getEntry } = await ask("GetEntryDetails", { id });
  deepEqual([getEntry.status, getEntry.result, getEntry.toWin], ["SETTLED", "WIN", 15]);
  // The payment has to be the latest line of the ledger.
  equal(ledger.lines.at(-1)?.cents, 1500);
});
