import { deepEqual, equal, ok, rejects } from "node:assert/strict";
import { test } from "node:test";
import { setTimeout as wait } from "node:timers/promises";
import { createClient } from "graphql-ws/client";
import { WebSocket } from "ws";
import { issueAccessToken } from "../../core/accessTokens.ts";
import { clock } from "../../core/clock.ts";
import { user } from "../../testing/backend.ts";
import { type Data, operations, queryOf, startPicks } from "../../testing/picks.ts";

const { origin, createHeaders, send, execute, controlBackend, createPicks, placeEntry } = startPicks();

test("the API responds to every query and mutation of the app", async () => {
  const entry = await placeEntry();
  const picks = await createPicks(2);
  const ids = [picks[0].eventId, picks[0].eventId, picks[1].eventId];
  const mine = { userId: user().id };
  const responses: [name: string, variables: object, isRight: (data: Data) => unknown][] = [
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
    // This query uses the state's first rule, Dynamic play, which requires a third pick.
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
        data.getSharedEntries.length === 4 &&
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
  for (const [name, variables, isRight] of responses) {
    const data = await execute(name, variables);
    ok(isRight(data), `${name} ${JSON.stringify(data).slice(0, 400)}`);
  }
  const tested = new Set(["CreateEntry", ...responses.map(([name]) => name)]);
  deepEqual(
    Object.keys(operations).filter((name) => !tested.has(name) && !name.startsWith("NotifyOn")),
    [],
  );
});

test("subscriptions report changes, and those of an entry only to signed-in users", async () => {
  const groupEntry = (
    await execute("GetFilteredEntriesByPage", { pageable: { page: 0, size: 30 }, filter: { status: "PENDING" } })
  ).getFilteredEntriesByPage.content.find(({ gameType }: Data) => gameType === "P2P");
  const { getEventByIdV2: event } = await execute("EventInfoWithPlayers", { id: "nba-1" });
  const [player] = event.teams[0].players;
  const moveLine = () =>
    controlBackend("fantasy/markets", {
      eventId: event.id,
      playerId: player.id,
      key: player.projections[0].key,
      change: { number: 99.5, currentValue: 12 },
    });
  const voidPick = () =>
    controlBackend("fantasy/entries", {
      id: groupEntry.id,
      playerId: groupEntry.picks[0].player.id,
      result: "VOID",
      voidType: "REVIVE",
    });
  const subscriptions: [name: string, variables: object, trigger: () => unknown, isRight: (data: Data) => unknown][] = [
    [
      "NotifyOnMarketForEvents",
      { eventIds: ["nba-2", event.id] },
      moveLine,
      ({ notifyOnMarketForEvents: [market] }) => market.playerId === player.id && market.markets[0].value === 99.5,
    ],
    [
      "NotifyOnMarketForEvent",
      { eventId: event.id },
      moveLine,
      ({ notifyOnMarketForEvent: [market] }) => market.markets[0].currentValue === 12,
    ],
    [
      "NotifyOnSettledEntryOrPick",
      { id: groupEntry.id },
      voidPick,
      ({ notifyOnSettledEntryOrPick: entry }) => entry.picks[0].voidType === "REVIVE",
    ],
    [
      "NotifyOnUpdatedPoolEntry",
      { id: groupEntry.id },
      () => controlBackend("fantasy/entries", { id: groupEntry.id, points: 500 }),
      ({ notifyOnUpdatedPoolEntry: [pool] }) => pool.entries[0].username === user().username,
    ],
  ];
  const connect = (token?: string) =>
    createClient({
      url: `${origin().replace("http", "ws")}/services/fantasy/subscriptions`,
      webSocketImpl: WebSocket,
      connectionParams: token ? { Authorization: token } : {},
      retryAttempts: 0,
    });
  const socket = connect(issueAccessToken(user()));
  for (const [name, variables, trigger, isRight] of subscriptions) {
    const updates = socket.iterate({ query: queryOf(name), variables: variables as Record<string, unknown> });
    let hasUpdate = false;
    const next = updates.next().finally(() => {
      hasUpdate = true;
    });
    // There is no signal for when the server has subscribed.
    while (!hasUpdate) {
      await trigger();
      await wait(20);
    }
    const { data, errors } = (await next).value as Data;
    ok(isRight(data), `${name} ${JSON.stringify(errors ?? data).slice(0, 400)}`);
    await updates.return?.();
  }
  await socket.dispose();

  const entryUpdates = { query: queryOf("NotifyOnSettledEntryOrPick"), variables: { id: groupEntry.id } };
  const asGuest = connect();
  // The server rejects the subscription either by a message with errors or by an exception.
  const firstMessage = asGuest.iterate(entryUpdates).next();
  const errors = await firstMessage.then(
    ({ value }) => (value as Data).errors,
    (error) => error,
  );
  ok(errors);
  await asGuest.dispose();
  await rejects(connect("forged").iterate(entryUpdates).next());
});

test("requests with a missing or invalid required header are rejected, and so are queries about other users", async () => {
  const without = (name: string) => {
    const { [name]: _, ...headers } = createHeaders();
    return headers;
  };
  const asGuest = createHeaders(""); // with an empty Authorization
  const statuses: [headers: Record<string, string>, status: number][] = [
    [createHeaders(), 200],
    [asGuest, 200],
    [without("Jurisdiction"), 200],
    [without("Authorization"), 401],
    [createHeaders("forged"), 401],
    [createHeaders(`Bearer ${issueAccessToken(user())}`), 401], // this API expects the token without "Bearer"
    [without("Fantasy-Api-Version"), 400],
    [without("Fantasy-Application-Version"), 400],
    [{ ...createHeaders(), Channel: "PHONE" }, 400],
    [{ ...createHeaders(), Jurisdiction: "FANTASY" }, 400],
  ];
  for (const [headers, status] of statuses)
    equal((await send("AllLeaguesUpcomingEvents", {}, headers)).status, status, JSON.stringify(headers));
  const headersOfLastMonth = createHeaders();
  clock.move(31 * 86_400_000);
  equal((await send("AllLeaguesUpcomingEvents", {}, headersOfLastMonth)).status, 401);

  const otherUser = { userId: "1002" };
  for (const headers of [asGuest, createHeaders()]) {
    const { data, errors } = await (await send("GetFavoritePlayerIds", otherUser, headers)).json();
    ok(errors && !data?.getFavoritePlayerIds);
  }
});
