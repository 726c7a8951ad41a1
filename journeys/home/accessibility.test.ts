import { deepEqual } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import { findAccessibilityIssues } from "../accessibility.ts";
import { openLink } from "../actions.ts";
import { serveClient } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = serveClient();

beforeEach(() => control("reset", {}));

const press = (name: string) => (page: Page) => page.getByRole("button", { name, exact: true }).click();
const openTab = (name: string) => (page: Page) => page.getByRole("tab", { name }).click();
const follow = (link: string) => async (page: Page) => {
  await page.getByRole("tab").first().waitFor();
  await openLink(page, `kivopickem://${link}`);
};

type Start = { as?: string; phone: Parameters<typeof startAs>[2] };
type Screen = [name: string, start: Start, shows: string, go?: (page: Page) => Promise<void>];

const visitor = { phone: { place: "NJ" } } as const;
const inColorado = { as: "jordan", phone: { place: "CO" } } as const;
const inWashington = { as: "jordan", phone: { place: "WA" } } as const;

const screens: Screen[] = [
  ["launch", visitor, "Create Account"],
  ["sign-in", visitor, "Login", press("Sign In")],
  ["home of Picks", inColorado, "Your deposit, doubled"],
  ["home of the sportsbook", { as: "jordan", phone: { place: "IA" } }, "Featured events"],
  ["account", inColorado, "Log out", openTab("Account")],
  ["state settings", inColorado, "Select State", follow("account/state-selector")],
  ["slip", inColorado, "No players added", follow("picks/fantasy-pick-slip")],
  ["entries", inColorado, "4 picks live", openTab("Entries")],
  ["an entry", inColorado, "Submission log", follow("picks/entry?id=E100002")],
  ["an outcome", inWashington, "See eligible states"],
  ["a web page", inWashington, "", press("See eligible states")],
  ["closed product", { as: "jordan", phone: { place: "MD" } }, "We'll be right back"],
  ["no position", { phone: { locationPermission: "denied", grantsLocation: false }, as: "jordan" }, "Alabama"],
];

for (const [name, { as, phone }, shows, go] of screens) {
  test(`no accessibility issues: ${name}`, async () => {
    const { page } = await startAs(open, as, phone);
    await go?.(page);
    await (shows ? page.getByText(shows) : page.frameLocator("iframe").getByRole("heading")).first().waitFor();
    await page.waitForTimeout(500); // until its animations have ended
    const issues = await findAccessibilityIssues(page);
    // An open page would go on sending requests during the next test.
    await page.close();
    deepEqual(issues, []);
  });
}
