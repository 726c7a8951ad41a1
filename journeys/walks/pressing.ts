import type { Locator, Page } from "playwright-core";
import { clock } from "../../local-backend/core/clock.ts";
import { bets } from "../../local-backend/world/sportsbook/bets.ts";
import type { Chance } from "../random.ts";
import { type Deed, type Told, unexpected } from "./deeds.ts";

/** Whatever the app and the services wait for comes sooner. A page's moved time lags a little, and theirs goes with it. */
export async function passTime(page: Page, seconds = 1) {
  await page.clock.fastForward(seconds * 1000);
  clock.move((await page.evaluate(() => Date.now())) - clock.now());
}

const isShown = async (page: Page, text: RegExp) =>
  (await page
    .getByText(text)
    .or(page.getByRole("button", { name: text }))
    .filter({ visible: true })
    .count()) > 0;

/** Waits for what the app tells, by default for as long as anybody would. */
export async function hear(page: Page, { tells }: Deed, patience = 60_000): Promise<Told | undefined> {
  const start = Date.now();
  while (Date.now() < start + patience) {
    for (const [told, text] of Object.entries(tells)) if (await isShown(page, text)) return told as Told;
    await page.waitForTimeout(50);
    if (Date.now() > start + 2000) await passTime(page);
    // The sportsbook decides about bets with the beat of its clock.
    if (bets.some(({ status }) => status === "UNCONFIRMED")) clock.step();
  }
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
export async function pressFor(page: Page, deed: Deed, button: Locator, { happens }: Chance) {
  // The former toast would pass for an answer.
  while (await isShown(page, unexpected)) await page.waitForTimeout(100);
  const place = await button.boundingBox();
  // What has become of an earlier press may come over the button by itself.
  await button.click({ timeout: 5000 }).catch(() => {});
  if (!place || happens(0.6)) return;
  while (true) {
    const told = await hear(page, deed, 150);
    if (told !== "done" && (told || !(await button.isVisible()))) return told;
    await page.touchscreen.tap(place.x + place.width / 2, place.y + place.height / 2);
    if (told) return told;
  }
}
