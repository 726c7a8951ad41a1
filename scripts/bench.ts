import { readdirSync, statSync } from "node:fs";
import { join } from "node:path";
import { chromium } from "playwright-core";
import { serveFiles } from "../local-backend/core/files.ts";
import { listen } from "../local-backend/core/server.ts";
import { findChromium } from "./browser.ts";
import { builds, run } from "./steps.ts";

const runs = 7;
const firstPort = 8190;

type Figures = { rawKB: number; gzipKB: number; paintMs: number; textMs: number; blockedMs: number };
type Probe = { textAt: number; longTasks: PerformanceEntry[] };

declare global {
  interface Window {
    probe: Probe;
  }
}

/** Runs in the page before its own scripts: notes long tasks, and when React's first text is on screen. */
function watchStart() {
  window.probe = { textAt: 0, longTasks: [] };
  new PerformanceObserver((list) => window.probe.longTasks.push(...list.getEntries())).observe({
    type: "longtask",
    buffered: true,
  });
  requestAnimationFrame(function look() {
    const root = document.querySelector("#root");
    const text = root?.querySelector(".shell") ? "" : ((root as HTMLElement | null)?.innerText ?? "");
    // What is painted in this frame counts from its end.
    if (text.replace(/[^\p{L}]/gu, "").length >= 20) setTimeout(() => (window.probe.textAt = performance.now()));
    else requestAnimationFrame(look);
  });
}

function readStart(): Figures {
  const { textAt, longTasks } = window.probe;
  const resources = performance.getEntriesByType("resource") as PerformanceResourceTiming[];
  const scripts = resources.filter(({ name, responseEnd }) => /\.js($|\?)/.test(name) && responseEnd < textAt);
  const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
  return {
    rawKB: sum(scripts.map((script) => script.decodedBodySize)) / 1000,
    gzipKB: sum(scripts.map((script) => script.encodedBodySize)) / 1000,
    paintMs: performance.getEntriesByName("first-contentful-paint")[0]?.startTime ?? 0,
    textMs: textAt,
    blockedMs: sum(longTasks.map(({ duration }) => Math.max(duration - 50, 0))),
  };
}

/** One load in a browser of its own, so that nothing is cached. */
async function load(address: string, slowdown: number) {
  const browser = await chromium.launch({ executablePath: findChromium(), args: ["--disable-background-networking"] });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(watchStart);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: slowdown });
  await page.goto(address, { waitUntil: "commit" });
  await page.waitForFunction(() => window.probe.textAt > 0 && performance.now() - window.probe.textAt > 1500);
  const figures = await page.evaluate(readStart);
  await browser.close();
  return figures;
}

const median = (numbers: number[]) => numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)] ?? 0;

async function measure(address: string, slowdown: number) {
  const loads: Figures[] = [];
  while (loads.length < runs) loads.push(await load(address, slowdown));
  const of = (name: keyof Figures) => Math.round(median(loads.map((figures) => figures[name])));
  return {
    "JavaScript, KB": of("rawKB"),
    "gzipped, KB": of("gzipKB"),
    "first paint, ms": of("paintMs"),
    "first text, ms": of("textMs"),
    "blocked, ms": of("blockedMs"),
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
console.log("Bytecode of the phones:");
console.table(
  Object.fromEntries(["android", "ios"].map((name) => [name, { KB: Math.round(sizeOf(`dist/${name}`) / 1000) }])),
);
process.exit(0);
