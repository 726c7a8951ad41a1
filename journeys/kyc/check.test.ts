import { deepEqual, equal } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import type { SeenRequest } from "../../local-backend/core/requests.ts";
import { press } from "../actions.ts";
import { findBarriers } from "../barriers.ts";
import { fillInRegistration } from "../identityForms.ts";
import { mouse, visit } from "../preview.ts";
import { startAs } from "../startAs.ts";

const phone = visit();
const browser = visit("web");

beforeEach(() => Promise.all([phone.control("reset", {}), browser.control("reset", {})]));

const isBeforeDeposit = (page: Page) => page.getByRole("heading", { name: "Deposit Funds" }).waitFor();
const isAtHome = (page: Page) => page.getByText("Popular players").waitFor();

async function agree(page: Page) {
  await page.getByRole("checkbox").first().waitFor();
  for (const box of await page.getByRole("checkbox").all()) await box.click();
  await press(page, "Verify Identity");
}

const countChecks = async ({ control }: typeof phone) =>
  (await control<SeenRequest[]>("requests")).filter(({ path }) => path.includes("check-id-comply")).length;

/** The end of the number tells the rest. */
async function verifyByNumber(page: Page) {
  await page.getByRole("textbox", { name: "Last 4 digits of SSN" }).fill("8317");
  await press(page, "Next");
  await page.getByText("••••• 8317").waitFor();
  await press(page, "Next");
  await agree(page);
}

test("a new player registers, is verified and stands before the first deposit", { timeout: 90_000 }, async () => {
  await phone.control("switches", { "remoteConfig.kyc_dob_first": "true", "verification.prefill": "refused" });
  const { page } = await startAs(phone.open, undefined, { place: "NJ" });
  await press(page, "Create Account");
  await fillInRegistration(page.frameLocator("iframe"), "ada");

  await page.getByLabel("Year").selectOption("1990");
  await press(page, "Done");
  await press(page, "Next");
  await page.getByRole("textbox", { name: "Last 4 digits of SSN" }).fill("8317");
  await press(page, "Next");
  await page.getByLabel("First name").fill("Ada");
  await page.getByLabel("Last name").fill("Lovelace");
  await press(page, "Next");
  await page.getByLabel("Address").pressSequentially("12 Main");
  await press(page, "12 Main St, Newark, NJ, USA");
  await press(page, "Next");
  await agree(page);
  await isBeforeDeposit(page);

  await page.evaluate(() => window.phone?.pressBack());
  await isAtHome(page);
  await page.reload();
  await isAtHome(page);
});

test("a good check counts, also when nobody hears of it at first", { timeout: 60_000 }, async () => {
  await browser.control("switches", { "verification.checkRequest": "lost after" });
  const inNewark = { ...mouse, permissions: ["geolocation"], geolocation: { latitude: 40.73, longitude: -74.17 } };
  const { page } = await startAs(browser.open, "newcomer", {}, inNewark);
  await page.getByRole("textbox", { name: "Last 4 digits of SSN" }).waitFor();
  await page.route("**/auth/user/config", (route) => route.abort());
  await verifyByNumber(page);
  await page.getByText("An unexpected error occurred").waitFor();
  await page.goBack();
  await page.unroute("**/auth/user/config");
  await press(page, "Try again");
  await isBeforeDeposit(page);
  equal(await countChecks(browser), 1);

  await page.goBack();
  await isBeforeDeposit(page);
  await page.reload();
  await isBeforeDeposit(page);
  await press(page, "Close");
  await isAtHome(page);
});

test("a check that never arrived costs no try", { timeout: 60_000 }, async () => {
  await phone.control("switches", { "verification.checkRequest": ["lost before"] });
  const { page } = await startAs(phone.open, "newcomer", { place: "IN" });
  await verifyByNumber(page);
  await page.getByText("Failed identity verification").waitFor();
  deepEqual(await findBarriers(page), []);
  await press(page, "Retry");
  const number = page.getByRole("textbox", { name: "Full SSN" });
  equal(await number.inputValue(), "");
  await number.pressSequentially("219098317");
  await press(page, "Next");
  await page.getByText("Test User").waitFor();
  await press(page, "Next");
  await agree(page);
  await press(page, "Make A Deposit");
  equal(await countChecks(phone), 2);
  // Where the sportsbook comes first, the money may still be for the other wallet.
  await page.getByRole("radio", { name: "Fantasy" }).click();
  await press(page, "Choose Deposit Method");
  await page.getByText("To Fantasy wallet").waitFor();
  const told = await page.evaluate(() => JSON.stringify(window.phone?.calls("analytics")));
  const events = ["betting_kyc_failure", "betting_kyc_success", "betting_kyc_success_deposit"];
  deepEqual(told.match(/betting_kyc_\w+/g), events);
});
