import type { BrowserContextOptions, Page } from "playwright-core";
import { startSession } from "../local-backend/core/accessTokens.ts";
import { users } from "../local-backend/world/users.ts";
import type { PhoneControls } from "../src/device/simulatedPhone/controls.ts";
import type { visit } from "./preview.ts";

type Open = ReturnType<typeof visit>["open"];
type PhoneState = ReturnType<PhoneControls["get"]>;

/** A device that holds this has made its offers, which would open over any home at a moment of their own. */
const offered = {
  didPromptBiometricsEnable: '"true"',
  "didPromptFirstDeposit-pickem": '"true"',
  "didPromptFirstDeposit-betting": '"true"',
};
/** For the sign-in that comes next: signing out forgets what was offered. */
export const skipOffers = (page: Page) => page.evaluate((items) => void Object.assign(localStorage, items), offered);

/** Where biometrics have yet to be offered. */
export const unoffered = { didPromptBiometricsEnable: "null" };

/**
 * Starts the app on a phone that already holds the session of a seeded user, or nobody's. Its clock may be so many
 * milliseconds ahead from the start.
 */
export async function startAs(
  open: Open,
  username: string | undefined,
  phone: Partial<PhoneState>,
  device?: BrowserContextOptions,
  stored: Record<string, string> = {},
  clockAhead = 0,
) {
  const { page, faults } = await open("/services/control", device);
  const user = users.find((each) => each.username === username);
  if (username && !user) throw new Error(`There is no user ${username}.`);
  const now = Date.now() + clockAhead;
  if (clockAhead) await page.clock.setSystemTime(now);
  const session = user ? { ...startSession(user), expires_at: now + 250_000 } : null;
  await page.evaluate(
    ({ simulated, items }) => {
      sessionStorage.setItem("simulated-phone", simulated);
      for (const [key, value] of Object.entries(items)) localStorage.setItem(key, value);
    },
    { simulated: JSON.stringify(phone), items: { ...offered, ...stored, session: JSON.stringify(session) } },
  );
  await page.goto("/");
  return { page, faults };
}

export const returnToApp = (page: Page) => page.evaluate("window.phone.toBackground(); window.phone.toForeground()");

/** The page in the web view that is in front. A tap on it would miss while it slides in. */
export async function framedPage(page: Page) {
  const frame = page.locator("iframe").filter({ visible: true }).last();
  // Even a trial click would be a real one inside the frame.
  const isStill = () =>
    frame.hover({ timeout: 2000 }).then(
      () => true,
      () => false,
    );
  // One that was leaving isn't looked for again by itself, and the next one has come since.
  for (let tries = 0; tries < 15 && !(await isStill()); tries++);
  return frame.contentFrame();
}
