import { after } from "node:test";
import { type Browser, type BrowserContextOptions, chromium, type Page } from "playwright-core";
import { serveFiles } from "../../local-backend/core/files.ts";
import { listen } from "../../local-backend/core/server.ts";
import { findChromium } from "../../scripts/browser.ts";

export const finger = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };
export const mouse = { viewport: { width: 1280, height: 800 } };

/**
 * Opens sections of the gallery in the built preview. While working on them, PREVIEW names the address of a running
 * one: `PREVIEW=http://localhost:8100 node --test "journeys/design/*.test.ts"`.
 */
export function visitGallery(port: number) {
  let browser: Browser | undefined;
  let server: Awaited<ReturnType<typeof listen>> | undefined;

  after(async () => {
    await browser?.close();
    server?.close();
    server?.closeAllConnections();
  });

  return async (section: string, device: BrowserContextOptions) => {
    const address = process.env.PREVIEW ?? `http://localhost:${port}`;
    if (!process.env.PREVIEW) server ??= await listen(port, serveFiles("dist/preview"));
    browser ??= await chromium.launch({ executablePath: findChromium() });
    const page = await browser.newPage(device);
    const faults: string[] = [];
    page.on("pageerror", (error) => faults.push(error.message));
    page.on("console", (message) => message.type() === "error" && faults.push(message.text()));
    await page.goto(`${address}/?gallery=${section}`);
    return { page, faults };
  };
}

export type Point = { x: number; y: number };

/** Moves a finger, or the mouse where the device has no touch, one step a frame. */
export async function drag(page: Page, from: Point, to: Point, steps = 12) {
  const at = (step: number) => ({
    x: from.x + ((to.x - from.x) * step) / steps,
    y: from.y + ((to.y - from.y) * step) / steps,
  });
  const hasTouch = await page.evaluate(() => navigator.maxTouchPoints > 0);
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", touchPoints: Point[]) =>
    devtools.send("Input.dispatchTouchEvent", { type, touchPoints });

  if (hasTouch) await touch("touchStart", [from]);
  else {
    await page.mouse.move(from.x, from.y);
    await page.mouse.down();
  }
  for (let step = 1; step <= steps; step += 1) {
    if (hasTouch) await touch("touchMove", [at(step)]);
    else await page.mouse.move(at(step).x, at(step).y);
    await page.waitForTimeout(16);
  }
  if (hasTouch) await touch("touchEnd", []);
  else await page.mouse.up();
}
