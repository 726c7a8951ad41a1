import type { BrowserContextOptions, Page } from "playwright-core";
import { serveClient } from "../client.ts";

export { desktop, mobile } from "../client.ts";

/** Serves the gallery of components. Returns a function that opens one of its sections or stories. */
export function serveGallery() {
  const { open } = serveClient();
  return (section: string, device: BrowserContextOptions) => open(`/?gallery=${section}&withoutMenu`, device);
}

export type Point = { x: number; y: number };

/** Drags with a finger, or with the mouse on devices without touch, one step per frame. More steps make a slower drag. */
export async function drag(page: Page, from: Point, to: Point, { steps = 12 } = {}) {
  const getPoint = (step: number) => ({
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
    if (hasTouch) await touch("touchMove", [getPoint(step)]);
    else await page.mouse.move(getPoint(step).x, getPoint(step).y);
    await page.waitForTimeout(16);
  }
  if (hasTouch) await touch("touchEnd", []);
  else await page.mouse.up();
}
