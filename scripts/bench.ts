import { existsSync, readdirSync, statSync } from "node:fs";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { createSession } from "../local-backend/core/accessTokens.ts";
import { users } from "../local-backend/world/users.ts";
import { type Conditions, type StartTimes, serveBuild } from "./startTimes.ts";
import { browserBuilds, phoneBuilds, run } from "./steps.ts";

const usage = `npm run bench -- [options]
Builds all clients, and measures their start.

--no-build        measures the builds that are there
--against FOLDER  compares them with earlier \`builds\`
--runs NUMBER     the starts of each client, of which it shows the median (default: 7)`;

function stop(message: string): never {
  console.error(message);
  process.exit(1);
}

function readOptions() {
  try {
    return parseArgs({
      options: {
        help: { type: "boolean" },
        "no-build": { type: "boolean" },
        against: { type: "string" },
        runs: { type: "string", default: "7" },
      },
    }).values;
  } catch (error) {
    stop(`${error instanceof Error ? error.message : error}\n\n${usage}`);
  }
}

const options = readOptions();
if (options.help) {
  console.log(usage);
  process.exit();
}
const runs = Number(options.runs);

function createUserSession() {
  const [user] = users;
  if (!user) throw new Error("There are no users.");
  return JSON.stringify(createSession(user));
}

const median = (numbers: number[]) => numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)] ?? 0;

/** The measurements of one round: a start without and one with a session. */
type Round = { visitor: StartTimes; user: StartTimes };

const figures: [label: string, read: (round: Round) => number][] = [
  ["JavaScript, KB gzipped", ({ visitor }) => visitor.gzipKB],
  ["first paint, ms", ({ visitor }) => visitor.paintMs],
  ["first text, ms", ({ visitor }) => visitor.shownMs],
  ["blocked, ms", ({ visitor }) => visitor.blockedMs],
  ["signed in: home with tabs, ms", ({ user }) => user.shownMs],
  ["signed in: first player, ms", ({ user }) => user.playersMs],
];

/** Also measured with latency: a change that saves time on a local server can cost more over a real network. */
const testedConditions: [label: string, conditions: Conditions][] = [
  ["", { slowdown: 1, latency: 0 }],
  [", processor slowed 4 times", { slowdown: 4, latency: 0 }],
  [", slowed and 100 ms away", { slowdown: 4, latency: 100 }],
];

/**
 * Measures the build in the first folder, and compares it with the one in the second, if any. Starts them in turn, so
 * that other load on the machine slows both alike.
 */
async function measure(folders: string[], conditions: Conditions) {
  const servers = await Promise.all(folders.map(serveBuild));
  const builds = servers.map(({ start }) => ({ start, rounds: [] as Round[] }));
  for (const { start } of builds) await start({ slowdown: 1, latency: 0 }); // fills the caches of the disk and the server
  for (let count = 0; count < runs; count += 1)
    for (const { start, rounds } of builds)
      rounds.push({ visitor: await start(conditions), user: await start(conditions, createUserSession()) });

  return Object.fromEntries(
    figures.map(([label, read]) => {
      const [current = 0, earlier] = builds.map(({ rounds }) => median(rounds.map(read)));
      const value = Math.round(current);
      return [label, earlier ? `${value} (${(current / earlier).toFixed(2)}×)` : value];
    }),
  );
}

/** Returns the size of all Hermes bytecode in a folder. */
function measureBytecode(folder: string) {
  const files = readdirSync(folder, { recursive: true, encoding: "utf8" }).filter((file) => file.endsWith(".hbc"));
  return files.reduce((total, file) => total + statSync(join(folder, file)).size, 0);
}

if (!options["no-build"]) await run([...browserBuilds, ...phoneBuilds]);
const missing = ["web", "preview", "android", "ios"].filter((name) => !existsSync(`builds/${name}`));
if (missing.length > 0) stop(`Run this without --no-build, because these builds are missing: ${missing.join(", ")}.`);

const table: Record<string, Record<string, string | number>> = {};
for (const build of ["web", "preview"]) {
  const earlier = options.against && join(options.against, build);
  const folders = [`builds/${build}`, ...(earlier && existsSync(earlier) ? [earlier] : [])];
  for (const [label, conditions] of testedConditions) table[build + label] = await measure(folders, conditions);
}
console.log(`Medians of ${runs} cold starts${options.against ? `, as ratios to ${options.against}` : ""}:`);
console.table(table);
console.log("Hermes bytecode:");
console.table(
  Object.fromEntries(
    ["android", "ios"].map((name) => [name, { KB: Math.round(measureBytecode(`builds/${name}`) / 1000) }]),
  ),
);
process.exit(0);
