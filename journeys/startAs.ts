import type { BrowserContextOptions, Page } from "playwright-core";
import { createSession } from "../local-backend/core/accessTokens.ts";
import type { PhoneControls } from "../src/device/simulatedPhone/controls.ts"; // also declares `window.phone`
import { type Client, pageWithoutApp } from "./client.ts";
import { getDemoUser } from "./demoUsers.ts";

/** Storage of a device that has already shown its prompts, which would otherwise open over the home at any moment. */
const promptsShown = {
  didPromptBiometricsEnable: '"true"',
  "didPromptFirstDeposit-pickem": '"true"',
  "didPromptFirstDeposit-betting": '"true"',
};
/** Prevents the prompts after the next sign-in. Needed after each sign-out, which resets them. */
export const skipPrompts = (page: Page) =>
  page.evaluate((items) => void Object.assign(localStorage, items), promptsShown);

export const biometricsNotYetOffered = { didPromptBiometricsEnable: "null" };

type PhoneState = ReturnType<PhoneControls["get"]>;

/** The state of the simulated phone, such as `place`, and of the browser that it runs in. */
export type StartOptions = Partial<PhoneState> & {
  device?: BrowserContextOptions;
  /** The initial contents of `localStorage`. */
  storage?: Record<string, string>;
  /** How far the phone's clock is ahead, in ms. */
  clockAhead?: number;
};

/** Starts the app with a demo user signed in. */
export const startAs = (open: Client["open"], username: string, options?: StartOptions) =>
  start(open, username, options);

export const startSignedOut = (open: Client["open"], options?: StartOptions) => start(open, undefined, options);

async function start(
  open: Client["open"],
  username: string | undefined,
  { device, storage, clockAhead = 0, ...phone }: StartOptions = {},
) {
  const { page, errors } = await open(pageWithoutApp, device);
  const now = Date.now() + clockAhead;
  if (clockAhead) await page.clock.setSystemTime(now);
  const session = username ? createSession(getDemoUser(username), now) : null;
  await page.evaluate(
    ({ simulatedPhone, items }) => {
      sessionStorage.setItem("simulated-phone", simulatedPhone);
      for (const [key, value] of Object.entries(items)) localStorage.setItem(key, value);
    },
    {
      simulatedPhone: JSON.stringify(phone),
      items: { ...promptsShown, ...storage, session: JSON.stringify(session) },
    },
  );
  await page.goto("/");
  return { page, errors };
}
