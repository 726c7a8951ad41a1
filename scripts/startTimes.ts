import { spawn } from "node:child_process";
import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import type { IncomingMessage, ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { json } from "node:stream/consumers";
import { chromium } from "playwright-core";
import { serveFiles } from "../local-backend/core/files.ts";
import { startServer } from "../local-backend/core/server.ts";
import { findChromium } from "./browser.ts";

export type StartTimes = {
  gzipKB: number;
  paintMs: number;
  /** When a visitor sees the first text that React renders, or a signed-in user the home with its tabs. */
  shownMs: number;
  /** When the home shows its first player. Zero for a visitor, who sees none. */
  playersMs: number;
  blockedMs: number;
};

/** `slowdown` divides the processor's speed, `latency` delays every response, in ms. */
export type Conditions = { slowdown: number; latency: number };

/** Runs in the page before its own scripts, and reports the times once the app has started. */
function watchStart(session: string | null) {
  if (session) {
    localStorage.setItem("session", session);
    localStorage.setItem("didPromptBiometricsEnable", '"true"');
  }
  // Granting the permission for geolocation takes DevTools, which aren't attached.
  const coords = { latitude: 39.1, longitude: -105.4, accuracy: 10 };
  const sendPosition = (onSuccess: (position: object) => void) =>
    void setTimeout(onSuccess, 0, { coords, timestamp: Date.now() });
  Object.assign(Object.getPrototypeOf(navigator.geolocation), {
    getCurrentPosition: sendPosition,
    watchPosition: sendPosition,
  });
  navigator.permissions.query = async () => Object.assign(new EventTarget(), { state: "granted" }) as PermissionStatus;

  const longTasks: PerformanceEntry[] = [];
  new PerformanceObserver((list) => longTasks.push(...list.getEntries())).observe({ type: "longtask", buffered: true });

  const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
  const sendTimes = (shownMs: number, playersMs: number) => {
    const resources = performance.getEntriesByType("resource") as PerformanceResourceTiming[];
    const scripts = resources.filter(({ name, responseEnd }) => /\.js($|\?)/.test(name) && responseEnd < shownMs);
    const times = {
      gzipKB: sum(scripts.map((script) => script.encodedBodySize)) / 1000,
      paintMs: performance.getEntriesByName("first-contentful-paint")[0]?.startTime ?? 0,
      shownMs,
      playersMs,
      // Only the time beyond 50 ms blocks the page noticeably, as in the metric "total blocking time".
      blockedMs: sum(longTasks.map(({ duration }) => Math.max(duration - 50, 0))),
    };
    navigator.sendBeacon("/start-times", JSON.stringify(times));
  };

  const hasText = () => {
    const root = document.querySelector("#root");
    const isPlaceholder = Boolean(root?.querySelector(".shell")); // part of the page's HTML, not drawn by React
    const letters = root?.textContent?.match(/\p{L}/gu) ?? [];
    return !isPlaceholder && letters.length >= 20;
  };
  const hasTabs = () => document.querySelector("[role=tab]") !== null;
  const hasPlayers = () => document.querySelector("img[src*='/players/']") !== null;

  /** Resolves after the frame that first meets the condition, since it is painted only then. */
  const waitUntil = (isMet: () => boolean) =>
    new Promise<number>((resolve) =>
      requestAnimationFrame(function check() {
        if (isMet()) setTimeout(() => resolve(performance.now()));
        else requestAnimationFrame(check);
      }),
    );
  const whenShown = waitUntil(session ? hasTabs : hasText);
  const whenPlayersShown = session ? waitUntil(hasPlayers) : 0;
  void Promise.all([whenShown, whenPlayersShown]).then(([shownMs, playersMs]) => {
    // The delay includes long tasks that follow directly.
    setTimeout(sendTimes, 1500, shownMs, playersMs);
  });
}

/** Serves a build with a script in its page that reports the start times. */
export async function serveBuild(folder: string) {
  const files = serveFiles(folder);
  const page = readFileSync(join(folder, "index.html"), "utf8");
  let session: string | undefined;
  let report = (_: StartTimes) => {};

  const server = await startServer(0, {
    async respond(request: IncomingMessage, response: ServerResponse) {
      if (request.url === "/start-times") {
        report((await json(request)) as StartTimes);
        response.end();
      } else if (request.url === "/") {
        const script = `<script>(${watchStart})(${JSON.stringify(session ?? null)})</script>`;
        response.setHeader("content-type", "text/html; charset=utf-8");
        response.end(page.replace("<head>", () => `<head>${script}`));
      } else files.respond(request, response);
    },
  });
  const address = `http://localhost:${(server.address() as AddressInfo).port}/`;

  return {
    /** Measures one start in a new browser, so that nothing is cached. */
    async start(conditions: Conditions, userSession?: string) {
      session = userSession;
      const times = new Promise<StartTimes>((resolve, reject) => {
        report = resolve;
        setTimeout(reject, 120_000, new Error(`The app in ${folder} doesn't start.`)).unref();
      });
      const isThrottled = conditions.slowdown > 1 || conditions.latency > 0;
      const close = await (isThrottled ? openThrottled(address, conditions) : openDirectly(address));
      return times.finally(close);
    },
  };
}

/** A browser may still write files after it has ended, so all profiles are removed when this process exits. */
const profiles = mkdtempSync(join(tmpdir(), "starts-"));
let endBrowser = () => {};
process.on("exit", () => {
  endBrowser();
  rmSync(profiles, { recursive: true, force: true, maxRetries: 5 });
});
for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => process.exit(1));

/** Opens the page without DevTools, which add about a tenth to all times. */
async function openDirectly(address: string) {
  const profile = mkdtempSync(join(profiles, "profile-"));
  const flags = ["--headless", "--no-sandbox", "--no-first-run", "--disable-background-networking"];
  const browser = spawn(findChromium(), [...flags, "--window-size=390,844", `--user-data-dir=${profile}`, address], {
    stdio: "ignore",
    detached: true, // creates a process group, which can be killed as a whole
  });
  const ended = new Promise((resolve) => browser.once("exit", resolve));
  // The program may be a wrapper script: killing only the script would leave the browser running.
  endBrowser = () => {
    endBrowser = () => {};
    if (browser.pid && browser.exitCode === null) process.kill(-browser.pid, "SIGKILL");
  };
  return async () => {
    endBrowser();
    await ended;
  };
}

/** Opens the page with DevTools attached: only they can throttle the processor and the network. */
async function openThrottled(address: string, { slowdown, latency }: Conditions) {
  const browser = await chromium.launch({ executablePath: findChromium(), args: ["--disable-background-networking"] });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: slowdown });
  const unlimited = { downloadThroughput: -1, uploadThroughput: -1 };
  await devtools.send("Network.emulateNetworkConditions", { offline: false, latency, ...unlimited });
  await page.goto(address, { waitUntil: "commit" });
  return () => browser.close();
}
