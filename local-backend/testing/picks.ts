import { deepEqual } from "node:assert/strict";
import { globSync, readFileSync } from "node:fs";
import { dirname } from "node:path";
import { beforeEach, test } from "node:test";
import { parse, print, separateOperations } from "graphql";
import { issueAccessToken } from "../core/accessTokens.ts";
import { clock } from "../core/clock.ts";
import { setSwitch } from "../core/switches.ts";
import { startBackend, user } from "./backend.ts";

const documents = Map.groupBy(globSync("src/**/*.graphql"), dirname);
const operationsOf = (files: string[]) =>
  separateOperations(parse(files.map((file) => readFileSync(file, "utf8")).join("\n")));
/** The app's own operations. Each folder has its own documents. */
export const operations = Object.assign({}, ...[...documents.values()].map(operationsOf));
export const textOf = (name: string) => print(operations[name] ?? parse(name));

// biome-ignore lint/suspicious/noExplicitAny: the data of all operations, whose fields each test checks
export type Data = any;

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

/** Starts a back end with Picks and paused games. Returns functions that send requests like the app's. */
export function startPicks(...otherServices: string[]) {
  const { origin } = startBackend("fantasy", ...otherServices);
  beforeEach(() => clock.setRunning(false));

  const headersOf = (token = issueAccessToken(user())): Record<string, string> => ({
    "Content-Type": "application/json",
    "Fantasy-Api-Version": "8.0",
    "Fantasy-Application-Version": "1.0.0",
    Jurisdiction: "NJ",
    Channel: "ANDROID",
    Authorization: token,
  });

  const send = (name: string, variables: object = {}, headers = headersOf()) =>
    fetch(`${origin()}/services/fantasy/graphql`, {
      method: "POST",
      headers,
      body: JSON.stringify({ query: textOf(name), variables }),
    });

  async function execute(name: string, variables?: object, headers?: Record<string, string>): Promise<Data> {
    const { data, errors } = await (await send(name, variables, headers)).json();
    deepEqual(errors, undefined);
    return data;
  }

  const control = (path: string, body: object) =>
    fetch(`${origin()}/services/control/${path}`, { method: "POST", body: JSON.stringify(body) });

  /** One pick from each of the next basketball games. */
  async function somePicks(count: number) {
    const { getUpcomingEventsV2: events } = await execute("LeagueUpcomingEvents", { league: "NBA" });
    const scheduled = events.filter(({ status }: Data) => status === "SCHEDULED").slice(0, count);
    return scheduled.map((event: Data) => {
      const isOffered = ({ projections: [line] }: Data) =>
        line.marketStatus === "OPENED" && line.allowedOptions.length === 2;
      return toPick(event, event.teams[0], event.teams[0].players.find(isOffered));
    });
  }

  const anEntry = async (changes: object = {}) => ({
    entry: {
      amount: 10,
      entryRulesId: "rule-perfect",
      gameMode: "PERFECT",
      gameType: "HOUSE",
      username: user().username,
      currency: "USD",
      geoInformation: { geoToken: "token", ip: "", state: "NJ" },
      picks: await somePicks(3),
      ...changes,
    },
  });

  const place = async (changes?: object) => (await execute("CreateEntry", await anEntry(changes))).createEntry;

  /** Sets each switch and compares what it changes. */
  const testSwitches = (
    scenarios: [name: string, value: string, read: () => Promise<unknown>, expected: unknown][],
  ) => {
    for (const [name, value, read, expected] of scenarios)
      test(`${name}: ${value}`, async () => {
        setSwitch(name, value);
        deepEqual(await read(), expected);
      });
  };

  return { origin, headersOf, send, execute, control, somePicks, anEntry, place, testSwitches };
}
