import { deepEqual, equal } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import type { SeenRequest } from "../../local-backend/core/requests.ts";
import { findBarriers } from "../barriers.ts";
import { visit } from "../preview.ts";
import { asked, framedPage, startAs } from "../startAs.ts";

const { open, control } = visit();

beforeEach(() => control("reset", {}));

const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

/** How often the service was asked for something. */
const countRequests = async (end: string) =>
  (await control<SeenRequest[]>("requests")).filter(({ path }) => path.endsWith(end)).length;

async function openDetails() {
  const launchLink = "kivopickem://account/account-details";
  const { page } = await startAs(open, "jordan", { place: "NJ", launchLink }, undefined, asked);
  await page.getByText("jordan@example.com").waitFor();
  return page;
}

async function signIn(page: Page, password: string) {
  await press(page, "Sign In");
  const form = await framedPage(page);
  await form.getByLabel("E-mail or user name").fill("jordan");
  await form.getByLabel("Password").fill(password);
  await form.getByRole("button", { name: "Log In" }).click();
  return form;
}

test("an account is closed when its owner wants it and the service has done it, once", async () => {
  await control("switches", { "account.closure": ["refused", "lost after"] });
  const page = await openDetails();
  const sheet = page.getByRole("dialog");
  deepEqual(await findBarriers(page), []);
  await press(page, "Close Account");
  await press(page, "Cancel");
  await sheet.waitFor({ state: "detached" });
  equal(await countRequests("/user/disable"), 0);

  await press(page, "Close Account");
  await sheet.getByRole("button", { name: "Close Account" }).click();
  await page.getByText("An unexpected error occurred").waitFor();
  await sheet.waitFor({ state: "detached" });
  await page.getByText("jordan@example.com").waitFor();

  await press(page, "Close Account");
  await sheet.getByRole("button", { name: "Close Account" }).dblclick();
  await page.getByRole("button", { name: "Create Account" }).waitFor();
  equal(await countRequests("/user/disable"), 2);
  await (await signIn(page, "Play1234!")).getByText("This account has been closed.").waitFor();
});
