import type { BrowserContextOptions, Page } from "playwright-core";
import { startSession } from "../local-backend/core/accessTokens.ts";
import { users } from "../local-backend/world/users.ts";
import type { PhoneControls } from "../src/device/simulatedPhone/controls.ts";
import type { serveClient } from "./preview.ts";

type Open = ReturnType<typeof serveClient>["open"];
type PhoneState = ReturnType<PhoneControls["get"]>;

/** Storage of a device that has already shown its offers, which would otherwise open over the home at any moment. */
const offersShown = {
  didPromptBiometricsEnable: '"true"',
  "didPromptFirstDeposit-pickem": '"true"',
  "didPromptFirstDeposit-betting": '"true"',
};
/** Prevents the offers after the next sign-in. Needed after each sign-out, which resets them. */
export const skipOffers = (page: Page) =>
  page.evaluate((items) => void Object.assign(localStorage, items), offersShown);

/** Storage of a device that hasn't offered biometrics yet. */
export const unoffered = { didPromptBiometricsEnable: "null" };

/** Starts the app with a sample user signed in, or as a guest. `clockAhead` moves the phone's clock forward, in ms. */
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
    { simulated: JSON.stringify(phone), items: { ...offersShown, ...stored, session: JSON.stringify(session) } },
  );
  await page.goto("/");
  return { page, faults };
}
