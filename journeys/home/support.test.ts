import { deepEqual, doesNotMatch, match } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import { visit } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = visit();

beforeEach(() => control("reset", {}));

/** What the messenger was told last. */
const lastCall = (page: Page) => page.evaluate(() => JSON.stringify(window.phone?.calls("supportMessenger").at(-1)));

const untilTold = (page: Page, text: string) =>
  page.waitForFunction(
    (wanted) => JSON.stringify(window.phone?.calls("supportMessenger").at(-1))?.includes(wanted),
    text,
  );

test("support knows who plays, until they sign out", async () => {
  const { page, faults } = await startAs(open, "jordan", { place: "NJ", builtFor: "production" });
  await untilTold(page, "Jordan Reed");
  match(await lastCall(page), /"logIn".*"jordan@example\.com".*"NJ".*manage-user\/1001"/);
  deepEqual(faults, []);

  // The start finds the account blocked, and dismissing that notice is a sign-out.
  // An app that ends while it renews its session would have lost it.
  await page.waitForLoadState("networkidle");
  await page.goto("/services/control");
  await control("switches", { "account.session": "blocked" });
  await page.goto("/");
  await page.getByRole("button", { name: "Dismiss" }).click();
  await page.getByRole("button", { name: "Sign In" }).waitFor();
  doesNotMatch(await lastCall(page), /ordan|1001/);
});
