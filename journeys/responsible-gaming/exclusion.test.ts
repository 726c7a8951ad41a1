import { deepEqual } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import type { SeenRequest } from "../../local-backend/core/requests.ts";
import { findBarriers } from "../barriers.ts";
import { visit } from "../preview.ts";
import { asked, framedPage, startAs } from "../startAs.ts";

const { open, control } = visit();

beforeEach(() => control("reset", {}));

const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

/** What the service was asked to lock, oldest first. */
const readWishes = async () =>
  (await control<SeenRequest[]>("requests"))
    .filter(({ path }) => path.endsWith("/auth/user/self-exclude"))
    .map(({ body }) => JSON.parse(body));

const openLink = (link: string) =>
  startAs(open, "jordan", { place: "NJ", launchLink: `kivopickem://${link}` }, undefined, asked);

async function signIn(page: Page) {
  await press(page, "Sign In");
  await (await framedPage(page)).getByRole("button", { name: "Jordan Reed" }).click();
}

test("a time-out locks the account for its days, though its answer is lost", { timeout: 90_000 }, async () => {
  await control("switches", { "limits.exclusion": ["refused", "lost after"] });
  const { page } = await openLink("account/timeout");
  await press(page, "Add Timeout");
  await press(page, "2");
  await page.getByText("Please choose between 3-365 days for your timeout.").waitFor();
  deepEqual(await findBarriers(page), []);
  await press(page, "Backspace");
  await press(page, "3");
  await press(page, "Set Timeout Period");
  await press(page, "Confirm & Log Out");
  await page.getByText("An unexpected error occurred").waitFor();
  deepEqual(await readWishes(), [{ self_exclude_hours: 72, self_exclude_type: "TIME_OUT" }]);

  await press(page, "Set Timeout Period");
  await page.getByRole("button", { name: "Confirm & Log Out" }).dblclick();
  await page.getByRole("button", { name: "Create Account" }).waitFor();
  deepEqual((await readWishes()).length, 2);
  await page.evaluate("window.phone.pressBack(); window.phone.toForeground()");
  await signIn(page);
  await page.frameLocator("iframe").getByText("You have excluded yourself from play until").waitFor();

  await control("clock", { move: 3 * 86_400_000 });
  await press(page, "Close");
  await signIn(page);
  await page.getByRole("button", { name: "Add Timeout" }).waitFor();
});

async function excludeFor(page: Page, period: string, title: string) {
  await page.getByLabel("Please enter a valid SSN").fill("1234");
  await page.getByLabel("Zip code").fill("07102");
  await page.getByLabel("Select time period").click({ force: true });
  await page.getByRole("combobox").selectOption(period);
  await press(page, "Self Exclude");
  await page.getByText(title, { exact: true }).waitFor();
  await page.getByRole("button", { name: "Confirm & Log Out" }).dblclick();
  await page.getByRole("button", { name: "Create Account" }).waitFor();
}

test("an exclusion for a year ends after it, one for life never does", { timeout: 90_000 }, async () => {
  const year = 365 * 86_400_000;
  const { page } = await openLink("account/self-exclusion");
  await page.getByLabel("Zip code").waitFor();
  deepEqual(await findBarriers(page), []);
  await excludeFor(page, "1 year", "1-year self exclusion");
  await control("clock", { move: year - 60_000 });
  await signIn(page);
  await page.frameLocator("iframe").getByText("You have excluded yourself from play until").waitFor();
  await control("clock", { move: 60_000 });
  await press(page, "Close");
  await signIn(page);

  await excludeFor(page, "Lifetime", "Life time self exclusion");
  const wish = { self_exclude_type: "SELF_EXCLUDE", exclude_on_idpair: true };
  deepEqual(await readWishes(), [
    { self_exclude_hours: 8760, ...wish },
    { self_exclude_hours: -8760, ...wish },
  ]);
  await control("clock", { move: 150 * year });
  await signIn(page);
  await page.frameLocator("iframe").getByText("You have excluded yourself from play for life.").waitFor();
});
