import type { Locator, Page } from "playwright-core";
import { clock } from "../../local-backend/core/clock.ts";
import { bets } from "../../local-backend/world/sportsbook/bets.ts";
import { findMessages, type Outcome } from "./messageWatcher.ts";
import type { Chance } from "./random.ts";

/**
 * The longest step of the page's clock, in ms. With a longer one, a message could open and count as read without being
 * painted.
 */
const MAX_TIME_STEP = 250;

/**
 * Moves the time of the page and the back end forward. The page's clock lags a little, so the back end's isn't moved by the same
 * seconds, but set to the page's time.
 */
export async function skipSeconds(page: Page, seconds: number) {
  for (let left = seconds * 1000; left > 0; left -= MAX_TIME_STEP)
    await page.clock.fastForward(Math.min(left, MAX_TIME_STEP));
  clock.move((await page.evaluate(() => Date.now())) - clock.now());
}

/** Lets the back end's clock tick, which makes the sportsbook accept or reject pending bets. */
export function resolvePendingBets() {
  if (bets.some(({ status }) => status === "UNCONFIRMED")) clock.tick();
}

/** Waits until the app shows the outcome of an operation. Returns undefined after the timeout, in ms. */
export async function waitForOutcome(page: Page, kind: string, timeout = 60_000): Promise<Outcome | undefined> {
  const start = Date.now();
  while (Date.now() < start + timeout) {
    const message = (await findMessages(page)).find((each) => each.kind === kind);
    if (message) return message.outcome;
    await page.waitForTimeout(50);
    // The app may be waiting for one of its time limits, so its time passes faster from now on.
    if (Date.now() > start + 2000) await skipSeconds(page, 1);
    resolvePendingBets();
  }
}

/** Leaves an outcome open until it counts as read, then closes it. */
export async function readOutcome(page: Page) {
  if (!(await findMessages(page)).length) return;
  const secondsUntilSeen = 0.2; // the page looks for messages ten times a second
  const secondsUntilRead = 2;
  await skipSeconds(page, secondsUntilSeen + secondsUntilRead);
  await dismiss(page);
}

/** Closes the message about an outcome. */
export async function dismiss(page: Page) {
  const names = /^(Done|Close|Dismiss|Go to lobby|Back to entry)$/i;
  const button = page.getByRole("button", { name: names }).filter({ visible: true }).last();
  // It may be closing already.
  if (await button.count()) await button.click({ timeout: 3000 }).catch(() => {});
}

/**
 * Presses the button. At random, keeps pressing the same place until an outcome shows, and after a success once more.
 * Returns this outcome.
 */
export async function pressImpatiently(page: Page, kind: string, button: Locator, { happens }: Chance) {
  // Wait until the message about an earlier operation has gone, or it would count as this one's outcome.
  while ((await findMessages(page)).some(({ outcome }) => outcome === "unknown")) await skipSeconds(page, 1);
  const box = await button.boundingBox();
  // The outcome of an earlier press may open over the button.
  await button.click({ timeout: 5000 }).catch(() => {});
  if (!box || happens(0.6)) return;
  while (true) {
    const outcome = await waitForOutcome(page, kind, 150);
    // Another press could start a new attempt, which may end differently.
    if (outcome === "failed" || outcome === "unknown") return outcome;
    if (!outcome && !(await button.isVisible())) return;
    await page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
    if (outcome === "done") return outcome;
  }
}
