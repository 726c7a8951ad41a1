import { deepEqual } from "node:assert/strict";
import { globSync, readFileSync } from "node:fs";
import { dirname } from "node:path";
import { test } from "node:test";
import { type DocumentNode, parse, print, separateOperations } from "graphql";
import { issueAccessToken } from "../core/accessTokens.ts";
import { setSwitch } from "../core/switches.ts";
import { startBackend, user } from "./backend.ts";

/** The paths of the app's GraphQL documents, by folder. Operations only use fragments of their own folder. */
const documentsByFolder = Map.groupBy(globSync("src/**/*.graphql"), dirname);
const parseOperations = (files: string[]) =>
  separateOperations(parse(files.map((file) => readFileSync(file, "utf8")).join("\n")));
/** The app's operations, each with its fragments, by name. */
export const operations: Record<string, DocumentNode> = Object.assign(
  {},
  ...[...documentsByFolder.values()].map(parseOperations),
);
export function queryOf(operationName: string) {
  const operation = operations[operationName];
  if (!operation) throw new Error(`The app has no operation ${operationName}.`);
  return print(operation);
}

// biome-ignore lint/suspicious/noExplicitAny: the data of all operations, whose fields each test checks
export type Data = any;

/** Returns a pick of the player's first projection, as the app sends it. */
function toPick(event: Data, team: Data, player: Data) {
  const [projection] = player.projections;
  const [{ marketOptionId, outcome }] = projection.allowedOptions;
  return {
    eventId: event.id,
    marketId: projection.marketId,
    projection: {
      name: projection.name,
      value: projection.value,
      isLive: projection.isLive,
      option: { marketOptionId, outcome },
      type: projection.type,
      nonRegularPercentage: projection.nonRegularPercentage,
      nonRegularValue: projection.nonRegularValue,
    },
    league: event.league,
    sport: event.sport,
    outcome,
    teamId: team.id,
    projectionName: projection.name,
    projectionValue: projection.value,
    playerId: player.id,
  };
}

/** Starts a back end with Picks. Returns functions that send requests like the app's. */
export function startPicks(...otherServices: string[]) {
  const { origin } = startBackend("fantasy", ...otherServices);

  const createHeaders = (token = issueAccessToken(user())): Record<string, string> => ({
    "Content-Type": "application/json",
    "Fantasy-Api-Version": "8.0",
    "Fantasy-Application-Version": "1.0.0",
    Jurisdiction: "NJ",
    Channel: "ANDROID",
    Authorization: token,
  });

  const send = (operationName: string, variables: object = {}, headers = createHeaders()) =>
    fetch(`${origin()}/services/fantasy/graphql`, {
      method: "POST",
      headers,
      body: JSON.stringify({ query: queryOf(operationName), variables }),
    });

  /** Sends an operation that must succeed, and returns its data. */
  async function execute(operationName: string, variables?: object, headers?: Record<string, string>): Promise<Data> {
    const { data, errors } = await (await send(operationName, variables, headers)).json();
    deepEqual(errors, undefined);
    return data;
  }

  const controlBackend = (path: string, body: object) =>
    fetch(`${origin()}/services/control/${path}`, { method: "POST", body: JSON.stringify(body) });

  /** Returns one pick from each of the next basketball games. */
  async function createPicks(count: number) {
    const { getUpcomingEventsV2: events } = await execute("LeagueUpcomingEvents", { league: "NBA" });
    const scheduled = events.filter(({ status }: Data) => status === "SCHEDULED").slice(0, count);
    const isOffered = ({ projections: [projection] }: Data) =>
      projection.marketStatus === "OPENED" && projection.allowedOptions.length === 2;
    return scheduled.map((event: Data) => {
      const [team] = event.teams;
      return toPick(event, team, team.players.find(isOffered));
    });
  }

  /** Returns the variables to place a $10 entry with three picks. */
  const anEntry = async (changes: object = {}) => ({
    entry: {
      amount: 10,
      entryRulesId: "rule-perfect",
      gameMode: "PERFECT",
      gameType: "HOUSE",
      username: user().username,
      currency: "USD",
      geoInformation: { geoToken: "token", ip: "", state: "NJ" },
      picks: await createPicks(3),
      ...changes,
    },
  });

  const placeEntry = async (changes?: object) => (await execute("CreateEntry", await anEntry(changes))).createEntry;

  /** Sets the switch of each scenario, and compares what `read` returns. */
  const testSwitches = (
    scenarios: { backendSwitch: string; value: string; read: () => Promise<unknown>; expected: unknown }[],
  ) => {
    for (const { backendSwitch: switchName, value, read, expected } of scenarios)
      test(`${switchName}: ${value}`, async () => {
        setSwitch(switchName, value);
        deepEqual(await read(), expected);
      });
  };

  return {
    origin,
    createHeaders,
    send,
    execute,
    controlBackend,
    createPicks,
    anEntry,
    placeEntry,
    testSwitches,
  };
}
