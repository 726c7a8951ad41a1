import { existsSync, readdirSync, statSync } from "node:fs";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { startSession } from "../local-backend/core/accessTokens.ts";
import { users } from "../local-backend/world/users.ts";
import { type Conditions, type StartTimes, serveBuild } from "./startTimes.ts";
import { browserBuilds, phoneBuilds, run } from "./steps.ts";

const { values: options } = parseArgs({
  options: {
    "no-build": { type: "boolean" },
    /** The path of an earlier `dist` to compare with. */
    against: { type: "string" },
    runs: { type: "string", default: "7" },
  },
});
const runs = Number(options.runs);

function createSession() {
  const [user] = users;
  if (!user) throw new Error("There are no users.");
  return JSON.stringify({ ...startSession(user), expires_at: Date.now() + 250_000 });
}

const median = (numbers: number[]) => numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)] ?? 0;

type Starts = { visitor: StartTimes; user: StartTimes }[];

const figures: [string, (start: Starts[number]) => number][] = [
  ["JavaScript, KB gzipped", ({ visitor }) => visitor.gzipKB],
  ["first paint, ms", ({ visitor }) => visitor.paintMs],
  ["first text, ms", ({ visitor }) => visitor.shownMs],
  ["blocked, ms", ({ visitor }) => visitor.blockedMs],
  ["signed in: home with tabs, ms", ({ user }) => user.shownMs],
  ["signed in: first player, ms", ({ user }) => user.playersMs],
];

/** Also measured with latency: a change that saves time on a local server can cost more over a real network. */
const conditions: [string, Conditions][] = [
  ["", { slowdown: 1, latency: 0 }],
  [", processor slowed 4 times", { slowdown: 4, latency: 0 }],
  [", slowed and 100 ms away", { slowdown: 4, latency: 100 }],
];

/** Starts the builds in turn, so that other load on the machine slows all of them alike. */
async function measure(folders: string[], under: Conditions) {
  const served = await Promise.all(folders.map(serveBuild));
  const starts: Starts[] = served.map(() => []);
  for (const build of served) await build.start({ slowdown: 1, latency: 0 }); // fills the caches of the disk and the server
  for (let round = 0; round < runs; round += 1)
    for (const [index, build] of served.entries())
      starts[index]?.push({ visitor: await build.start(under), user: await build.start(under, createSession()) });

  return Object.fromEntries(
    figures.map(([name, read]) => {
      const [now = 0, before] = starts.map((each) => median(each.map(read)));
      return [name, before ? `${Math.round(now)} (${(now / before).toFixed(2)}×)` : Math.round(now)];
    }),
  );
}

function sizeOf(folder: string): number {
  const entries = readdirSync(folder, { withFileTypes: true });
  return entries.reduce((total, entry) => {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) return total + sizeOf(path);
    return total + (entry.name.endsWith(".hbc") ? statSync(path).size : 0);
  }, 0);
}

if (!options["no-build"]) await run([...browserBuilds, ...phoneBuilds]);

const table: Record<string, Record<string, string | number>> = {};
for (const build of ["web", "preview"]) {
  const earlier = options.against && join(options.against, build);
  const folders = [`dist/${build}`, ...(earlier && existsSync(earlier) ? [earlier] : [])];
  for (const [name, under] of conditions) table[build + name] = await measure(folders, under);
}
console.log(`Medians of ${runs} cold starts${options.against ? `, as ratios to ${options.against}` : ""}:`);
console.table(table);
console.log("Hermes bytecode:");
console.table(
  Object.fromEntries(["android", "ios"].map((name) => [name, { KB: Math.round(sizeOf(`dist/${name}`) / 1000) }])),
);
process.exit(0);
