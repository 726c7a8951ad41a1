import { existsSync, readdirSync, statSync } from "node:fs";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { startSession } from "../local-backend/core/accessTokens.ts";
import { users } from "../local-backend/world/users.ts";
import { type StartTimes, serveBuild } from "./startTimes.ts";
import { builds, run } from "./steps.ts";

const { values: options } = parseArgs({
  options: {
    "no-build": { type: "boolean" },
    /** An earlier `dist`, to compare with. */
    against: { type: "string" },
    runs: { type: "string", default: "7" },
  },
});
const runs = Number(options.runs);

function signIn() {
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
];

/** Starts the builds in turn, so that whatever else the machine does slows all of them. */
async function measure(folders: string[], slowdown: number) {
  const served = await Promise.all(folders.map(serveBuild));
  const starts: Starts[] = served.map(() => []);
  for (const build of served) await build.start(1); // warms the disk and the server
  for (let round = 0; round < runs; round += 1)
    for (const [index, build] of served.entries())
      starts[index]?.push({ visitor: await build.start(slowdown), user: await build.start(slowdown, signIn()) });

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

if (!options["no-build"]) await run(builds);

const table: Record<string, Record<string, string | number>> = {};
for (const build of ["web", "preview"]) {
  const earlier = options.against && join(options.against, build);
  const folders = [`dist/${build}`, ...(earlier && existsSync(earlier) ? [earlier] : [])];
  table[build] = await measure(folders, 1);
  table[`${build}, processor slowed 4 times`] = await measure(folders, 4);
}
console.log(
  `Medians of ${runs} cold starts, no network delay${options.against ? `, as ratios to ${options.against}` : ""}:`,
);
console.table(table);
console.log("Bytecode of the phones:");
console.table(
  Object.fromEntries(["android", "ios"].map((name) => [name, { KB: Math.round(sizeOf(`dist/${name}`) / 1000) }])),
);
process.exit(0);
