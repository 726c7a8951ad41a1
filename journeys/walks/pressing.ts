import type { Locator, Page } from "playwright-core";
import { clock } from "../../local-backend/core/clock.ts";
import { bets } from "../../local-backend/world/sportsbook/bets.ts";
import type { Chance } from "../random.ts";
import { findMessages, type Told } from "./sight.ts";

/** In ms. In a longer one, a message could come and count as read without ever being drawn. */
const LONGEST_LEAP = 250;

/** Whatever the app and the services wait for comes sooner. A page's moved time lags a little, and theirs goes with it. */
export async function passTime(page: Page, seconds = 1) {
  for (let left = seconds * 1000; left > 0; left -= LONGEST_LEAP)
    await page.clock.fastForward(Math.min(left, LONGEST_LEAP));
  clock.move((await page.evaluate(() => Date.now())) - clock.now());
}

/** The sportsbook decides about bets with the beat of its clock. */
export function decideBets() {
  if (bets.some(({ status }) => status === "UNCONFIRMED")) clock.step();
}

/** Waits for what the app tells of a kind of deed, by default for as long as anybody would. */
export async function hear(page: Page, kind: string, patience = 60_000): Promise<Told | undefined> {
  const start = Date.now();
  while (Date.now() < start + patience) {
    const message = (await findMessages(page)).find((each) => each.kind === kind);
    if (message) return message.told;
    await page.waitForTimeout(50);
    if (Date.now() > start + 2000) await passTime(page);
    decideBets();
  }
}

/** Reads what stands in front, if it tells an end. */
export async function readMessage(page: Page) {
  if (!(await findMessages(page)).length) return;
  // It is noted first.
  await passTime(page, 0.2);
  await passTime(page, 2);
  await dismiss(page);
}

/** Leaves what tells how something ended. */
export async function dismiss(page: Page) {
  const names = /^(Done|Close|Dismiss|Go to lobby|Back to entry)$/i;
  const way = page.getByRole("button", { name: names }).filter({ visible: true }).last();
  // It may be on its way out already.
  if (await way.count()) await way.click({ timeout: 3000 }).catch(() => {});
}

/**
 * Presses, and gives what the app tells meanwhile. The impatient press at the same place again until they read something
 * there, and then once more.
 */
export async function pressFor(page: Page, kind: string, button: Locator, { happens }: Chance) {
  // The former toast would pass for an answer.
  while ((await findMessages(page)).some(({ told }) => told === "unknown")) await passTime(page);
  const place = await button.boundingBox();
  // What has become of an earlier press may come over the button by itself.
  await button.click({ timeout: 5000 }).catch(() => {});
  if (!place || happens(0.6)) return;
  while (true) {
    const told = await hear(page, kind, 150);
    if (told !== "done" && (told || !(await button.isVisible()))) return told;
    await page.touchscreen.tap(place.x + place.width / 2, place.y + place.height / 2);
    if (told) return told;
  }
}
