import { readdirSync, readFileSync, statSync } from "node:fs";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import { chromium } from "playwright-core";
import { startSession } from "../local-backend/core/accessTokens.ts";
import { serveFiles } from "../local-backend/core/files.ts";
import { listen } from "../local-backend/core/server.ts";
import { users } from "../local-backend/world/users.ts";
import { findChromium } from "./browser.ts";
import { builds, run } from "./steps.ts";

const runs = 7;
const firstPort = 8190;

type Figures = { rawKB: number; gzipKB: number; paintMs: number; shownMs: number; blockedMs: number };
type Probe = { shownAt: number; longTasks: PerformanceEntry[] };

declare global {
  interface Window {
    probe: Probe;
  }
}

/**
 * Runs in the page before its own scripts: notes long tasks, and when the app is there. To a visitor that is React's
 * first text, to whoever has a session the home with its tabs.
 */
function watchStart(session: string | undefined) {
  if (session) {
    localStorage.setItem("session", session);
    localStorage.setItem("didPromptBiometricsEnable", '"true"');
  }
  window.probe = { shownAt: 0, longTasks: [] };
  new PerformanceObserver((list) => window.probe.longTasks.push(...list.getEntries())).observe({
    type: "longtask",
    buffered: true,
  });
  const hasText = () => {
    const root = document.querySelector("#root");
    const text = root?.querySelector(".shell") ? "" : (root?.textContent ?? "");
    return text.replace(/[^\p{L}]/gu, "").length >= 20;
  };
  const isThere = session ? () => document.querySelector("[role=tab]") !== null : hasText;
  requestAnimationFrame(function look() {
    // What is painted in this frame counts from its end.
    if (isThere()) setTimeout(() => (window.probe.shownAt = performance.now()));
    else requestAnimationFrame(look);
  });
}

function readStart(): Figures {
  const { shownAt, longTasks } = window.probe;
  const resources = performance.getEntriesByType("resource") as PerformanceResourceTiming[];
  const scripts = resources.filter(({ name, responseEnd }) => /\.js($|\?)/.test(name) && responseEnd < shownAt);
  const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
  return {
    rawKB: sum(scripts.map((script) => script.decodedBodySize)) / 1000,
    gzipKB: sum(scripts.map((script) => script.encodedBodySize)) / 1000,
    paintMs: performance.getEntriesByName("first-contentful-paint")[0]?.startTime ?? 0,
    shownMs: shownAt,
    blockedMs: sum(longTasks.map(({ duration }) => Math.max(duration - 50, 0))),
  };
}

const place = { geolocation: { latitude: 39.1, longitude: -105.4 }, permissions: ["geolocation"] };

/** One load in a browser of its own, so that nothing is cached. */
async function load(address: string, slowdown: number, session?: string) {
  const browser = await chromium.launch({ executablePath: findChromium(), args: ["--disable-background-networking"] });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, ...place });
  await page.addInitScript(watchStart, session);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: slowdown });
  await page.goto(address, { waitUntil: "commit" });
  await page.waitForFunction(() => window.probe.shownAt > 0 && performance.now() - window.probe.shownAt > 1500);
  const figures = await page.evaluate(readStart);
  await browser.close();
  return figures;
}

function signIn() {
  const [user] = users;
  if (!user) throw new Error("There are no users.");
  return JSON.stringify({ ...startSession(user), expires_at: Date.now() + 250_000 });
}

const median = (numbers: number[]) => numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)] ?? 0;

async function measure(address: string, slowdown: number) {
  const loads: Figures[] = [];
  const homes: Figures[] = [];
  while (loads.length < runs) {
    loads.push(await load(address, slowdown));
    homes.push(await load(address, slowdown, signIn()));
  }
  const of = (name: keyof Figures) => Math.round(median(loads.map((figures) => figures[name])));
  return {
    "JavaScript, KB": of("rawKB"),
    "gzipped, KB": of("gzipKB"),
    "first paint, ms": of("paintMs"),
    "first text, ms": of("shownMs"),
    "blocked, ms": of("blockedMs"),
    "signed in: home with tabs, ms": Math.round(median(homes.map(({ shownMs }) => shownMs))),
  };
}

function sizeOf(folder: string): number {
  const entries = readdirSync(folder, { withFileTypes: true });
  return entries.reduce((total, entry) => {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) return total + sizeOf(path);
    return total + (entry.name.endsWith(".hbc") ? statSync(path).size : 0);
  }, 0);
}

/** What the English texts add to the first load: they are all in memory from the start. */
function sizeOfTexts() {
  const folder = "src/foundation/texts/english";
  const files = readdirSync(folder, { recursive: true, encoding: "utf8" }).filter((name) => name.endsWith(".ts"));
  const texts = files.map((name) => readFileSync(join(folder, name), "utf8").replace(/\n\s*/g, ""));
  return gzipSync(texts.join("")).length;
}

if (!process.argv.includes("--no-build")) await run(builds);

const table: Record<string, Awaited<ReturnType<typeof measure>>> = {};
for (const [index, build] of ["web", "preview"].entries()) {
  const port = firstPort + index;
  const server = await listen(port, serveFiles(`dist/${build}`));
  const address = `http://localhost:${port}/`;
  await load(address, 1); // warms the disk and the server
  table[build] = await measure(address, 1);
  table[`${build}, processor slowed 4 times`] = await measure(address, 4);
  server.close();
  server.closeAllConnections();
}
console.log(`Median of ${runs} cold loads, no network delay:`);
console.table(table);
console.log(`Of that, the English texts: ${Math.round(sizeOfTexts() / 1000)} KB gzipped.`);
console.log("Bytecode of the phones:");
console.table(
  Object.fromEntries(["android", "ios"].map((name) => [name, { KB: Math.round(sizeOf(`dist/${name}`) / 1000) }])),
);
process.exit(0);
