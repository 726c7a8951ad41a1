import { deepEqual } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import { findAccessibilityIssues } from "../accessibility.ts";
import { openLink } from "../actions.ts";
import { serveClient } from "../client.ts";
import { type StartOptions, startAs, startSignedOut } from "../startAs.ts";

const { open, controlBackend } = serveClient();

beforeEach(() => controlBackend("reset", {}));

const press = (name: string) => (page: Page) => page.getByRole("button", { name, exact: true }).click();
const openTab = (name: string) => (page: Page) => page.getByRole("tab", { name }).click();
const follow = (link: string) => async (page: Page) => {
  await page.getByRole("tab").first().waitFor();
  await openLink(page, `kivopickem://${link}`);
};

type Screen = {
  /** The user jordan is signed in, unless the screen is for visitors. */
  isForVisitors?: boolean;
  phone: StartOptions;
  /** Opens the screen from the first one that shows. */
  open?: (page: Page) => Promise<void>;
  /** A text on the screen. Without one, it is a web page. */
  text?: string;
};

const screens: Record<string, Screen> = {
  launch: { isForVisitors: true, phone: { place: "NJ" }, text: "Create Account" },
  "sign-in": { isForVisitors: true, phone: { place: "NJ" }, open: press("Sign In"), text: "Login" },
  "home of Picks": { phone: { place: "CO" }, text: "Your deposit, doubled" },
  "home of the sportsbook": { phone: { place: "IA" }, text: "Featured events" },
  account: { phone: { place: "CO" }, open: openTab("Account"), text: "Log out" },
  "state settings": { phone: { place: "CO" }, open: follow("account/state-selector"), text: "Select State" },
  slip: { phone: { place: "CO" }, open: follow("picks/fantasy-pick-slip"), text: "No players added" },
  entries: { phone: { place: "CO" }, open: openTab("Entries"), text: "4 picks live" },
  "an entry": { phone: { place: "CO" }, open: follow("picks/entry?id=E100002"), text: "Submission log" },
  "notice of an ineligible state": { phone: { place: "WA" }, text: "See eligible states" },
  "a web page": { phone: { place: "WA" }, open: press("See eligible states") },
  "closed product": { phone: { place: "MD" }, text: "We'll be right back" },
  "selection of a state": { phone: { locationPermission: "denied", grantsLocation: false }, text: "Alabama" },
};

for (const [name, { isForVisitors, phone, open: openScreen, text }] of Object.entries(screens)) {
  test(`no accessibility issues: ${name}`, async () => {
    const { page } = await (isForVisitors ? startSignedOut(open, phone) : startAs(open, "jordan", phone));
    await openScreen?.(page);
    await (text ? page.getByText(text) : page.frameLocator("iframe").getByRole("heading")).first().waitFor();
    await page.waitForTimeout(500); // until its animations have ended
    deepEqual(await findAccessibilityIssues(page), []);
  });
}
