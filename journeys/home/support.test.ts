import { deepEqual, doesNotMatch, match } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import { serveClient } from "../client.ts";
import { startAs } from "../startAs.ts";

const { open, controlBackend } = serveClient();

beforeEach(() => controlBackend("reset", {}));

/** Returns the app's last call to the support messenger's SDK, which the simulated phone records. */
const readLastCall = (page: Page) =>
  page.evaluate(() => JSON.stringify(window.phone?.calls("supportMessenger").at(-1)));

const waitForCall = (page: Page, text: string) =>
  page.waitForFunction(
    (wanted) => JSON.stringify(window.phone?.calls("supportMessenger").at(-1))?.includes(wanted),
    text,
  );

test("the support messenger receives the user's data, which is removed when the user signs out", async () => {
  const { page, errors } = await startAs(open, "jordan", { place: "NJ", builtFor: "production" });
  await waitForCall(page, "Jordan Reed");
  match(await readLastCall(page), /"logIn".*"jordan@example\.com".*"NJ".*manage-user\/1001"/);
  deepEqual(errors, []);

  // The app starts again with a blocked account. Dismissing the notice signs out.
  await controlBackend("switches", { "account.session": "blocked" });
  await page.goto("/");
  await page.getByRole("button", { name: "Dismiss" }).click();
  await page.getByRole("button", { name: "Sign In" }).waitFor();
  doesNotMatch(await readLastCall(page), /jordan|1001/i);
});
