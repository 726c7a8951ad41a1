import { spawn } from "node:child_process";
import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import type { IncomingMessage, ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { json } from "node:stream/consumers";
import { chromium } from "playwright-core";
import { serveFiles } from "../local-backend/core/files.ts";
import { listen } from "../local-backend/core/server.ts";
import { findChromium } from "./browser.ts";

export type StartTimes = {
  gzipKB: number;
  paintMs: number;
  /** React's first text, or for whoever has a session the home with its tabs. */
  shownMs: number;
  /** The home's first player. A visitor sees none. */
  playersMs: number;
  blockedMs: number;
};

/** `slowdown` divides the processor's speed, `latency` is what every answer takes longer. */
export type Conditions = { slowdown: number; latency: number };

/** Runs in the page before its own scripts, and sends what it saw once the app is there. */
function watchStart(session: string | null) {
  if (session) {
    localStorage.setItem("session", session);
    localStorage.setItem("didPromptBiometricsEnable", '"true"');
  }
  // Without the inspector nobody could allow the page to know its place.
  const coords = { latitude: 39.1, longitude: -105.4, accuracy: 10 };
  const tellPlace = (told: (position: object) => void) => void setTimeout(told, 0, { coords, timestamp: Date.now() });
  Object.assign(Object.getPrototypeOf(navigator.geolocation), {
    getCurrentPosition: tellPlace,
    watchPosition: tellPlace,
  });
  navigator.permissions.query = async () => Object.assign(new EventTarget(), { state: "granted" }) as PermissionStatus;

  const longTasks: PerformanceEntry[] = [];
  new PerformanceObserver((list) => longTasks.push(...list.getEntries())).observe({ type: "longtask", buffered: true });

  const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
  const send = (shownMs: number, playersMs: number) => {
    const resources = performance.getEntriesByType("resource") as PerformanceResourceTiming[];
    const scripts = resources.filter(({ name, responseEnd }) => /\.js($|\?)/.test(name) && responseEnd < shownMs);
    const times = {
      gzipKB: sum(scripts.map((script) => script.encodedBodySize)) / 1000,
      paintMs: performance.getEntriesByName("first-contentful-paint")[0]?.startTime ?? 0,
      shownMs,
      playersMs,
      blockedMs: sum(longTasks.map(({ duration }) => Math.max(duration - 50, 0))),
    };
    navigator.sendBeacon("/start-times", JSON.stringify(times));
  };

  const hasText = () => {
    const root = document.querySelector("#root");
    const text = root?.querySelector(".shell") ? "" : (root?.textContent ?? "");
    return text.replace(/[^\p{L}]/gu, "").length >= 20;
  };
  const hasTabs = () => document.querySelector("[role=tab]") !== null;
  const hasPlayers = () => document.querySelector("img[src*='/players/']") !== null;

  /** What is painted in a frame counts from its end. */
  const waitFor = (isThere: () => boolean) =>
    new Promise<number>((resolve) =>
      requestAnimationFrame(function look() {
        if (isThere()) setTimeout(() => resolve(performance.now()));
        else requestAnimationFrame(look);
      }),
    );
  void Promise.all([waitFor(session ? hasTabs : hasText), session ? waitFor(hasPlayers) : 0]).then((times) =>
    setTimeout(send, 1500, ...times),
  );
}

/** Serves a build whose page reports its own start. */
export async function serveBuild(folder: string) {
  const files = serveFiles(folder);
  const page = readFileSync(join(folder, "index.html"), "utf8");
  let session: string | undefined;
  let report = (_: StartTimes) => {};

  const server = await listen(0, {
    async answer(request: IncomingMessage, response: ServerResponse) {
      if (request.url === "/start-times") {
        report((await json(request)) as StartTimes);
        response.end();
      } else if (request.url === "/") {
        const script = `<script>(${watchStart})(${JSON.stringify(session ?? null)})</script>`;
        response.setHeader("content-type", "text/html; charset=utf-8");
        response.end(page.replace("<head>", () => `<head>${script}`));
      } else files.answer(request, response);
    },
  });
  const address = `http://localhost:${(server.address() as AddressInfo).port}/`;

  return {
    /** One start in a browser of its own, so that nothing is cached. */
    async start(conditions: Conditions, asUser?: string) {
      session = asUser;
      const times = new Promise<StartTimes>((resolve, reject) => {
        report = resolve;
        setTimeout(reject, 120_000, new Error(`The app in ${folder} doesn't start.`)).unref();
      });
      const isPlain = conditions.slowdown === 1 && conditions.latency === 0;
      const close = await (isPlain ? openUnwatched(address) : openSlowed(address, conditions));
      return times.finally(close);
    },
  };
}

/** What a browser writes may come after its end, so all of it goes with this process. */
const profiles = mkdtempSync(join(tmpdir(), "starts-"));
let endBrowser = () => {};
process.on("exit", () => {
  endBrowser();
  rmSync(profiles, { recursive: true, force: true, maxRetries: 5 });
});
for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => process.exit(1));

/** The browser's inspector adds about a tenth to all times, so here it is off. */
async function openUnwatched(address: string) {
  const profile = mkdtempSync(join(profiles, "profile-"));
  const flags = ["--headless", "--no-sandbox", "--no-first-run", "--disable-background-networking"];
  const browser = spawn(findChromium(), [...flags, "--window-size=390,844", `--user-data-dir=${profile}`, address], {
    stdio: "ignore",
    detached: true, // with a process group of its own
  });
  const hasEnded = new Promise((resolve) => browser.once("exit", resolve));
  // The program may be a script, which would end without the browser that it has started.
  endBrowser = () => {
    endBrowser = () => {};
    if (browser.pid && browser.exitCode === null) process.kill(-browser.pid, "SIGKILL");
  };
  return async () => {
    endBrowser();
    await hasEnded;
  };
}

/** Only the inspector can slow the processor and the network. */
async function openSlowed(address: string, { slowdown, latency }: Conditions) {
  const browser = await chromium.launch({ executablePath: findChromium(), args: ["--disable-background-networking"] });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: slowdown });
  const anySpeed = { downloadThroughput: -1, uploadThroughput: -1 };
  await devtools.send("Network.emulateNetworkConditions", { offline: false, latency, ...anySpeed });
  await page.goto(address, { waitUntil: "commit" });
  return () => browser.close();
}
