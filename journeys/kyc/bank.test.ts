import { deepEqual, equal } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { FrameLocator, Page } from "playwright-core";
import type { LedgerLine } from "../../local-backend/core/ledger.ts";
import { findUser } from "../../local-backend/world/users.ts";
import { findAccessibilityIssues } from "../accessibility.ts";
import { framedPage, openLink, press } from "../actions.ts";
import { mouseInNewJersey, serveClient } from "../preview.ts";
import { startAs } from "../startAs.ts";

const phone = serveClient();
const browser = serveClient("web");

beforeEach(() => Promise.all([phone, browser].map(({ control }) => control("reset", {}))));

/** Returns the new player's deposits in dollars. For a deposit to the wrong wallet, it returns that wallet's name. */
const readDeposits = async ({ control }: Pick<typeof phone, "control">) =>
  (await control<LedgerLine[]>("ledger")).flatMap(({ userId, kind, balanceName, cents }) =>
    userId === "1003" && kind === "deposit" ? (balanceName === "fantasyWallet.real" ? cents / 100 : balanceName) : [],
  );

const countFirstDeposits = (page: Page) =>
  page.evaluate(() => JSON.stringify(window.phone?.calls("customerData")).split("first_deposit_complete").length - 1);

/** Chooses the verification by a bank, and continues to the deposit's amount. */
async function chooseBank(page: Page) {
  await page.getByRole("button", { name: "Verify & deposit now" }).dblclick();
  await page.getByRole("checkbox").first().waitFor();
  for (const box of await page.getByRole("checkbox").all()) await box.click();
  await press(page, "Verify Identity & Deposit");
}

async function openBank(page: Page) {
  await press(page, "Verify & deposit with Trustly");
  await press(await framedPage(page), "Harbor Credit Union");
  const bank = page.frameLocator("iframe");
  await bank.getByRole("heading", { name: "Sign in to Harbor Credit Union" }).waitFor();
  return bank;
}

const returnLink = (amount: string) =>
  `kivopickem://deposit-status?selectedAmount=${amount}&paymentProvider=trustly&currentStatus=trustly_transaction`;

type Finish = (page: Page, bank: FrameLocator) => Promise<void>;
const signIn: Finish = (_page, bank) => press(bank, "Sign in and share my name");
const signInOutside: Finish = (_page, bank) => press(bank, "Sign in in the bank's own page");
/** Returns to the app through a link with a forged amount, after another link has opened the sportsbook. */
const returnFromOutside: Finish = async (page) => {
  await openLink(page, "kivopickem://sbk/home");
  await page.waitForTimeout(1000);
  await openLink(page, returnLink("900.00"));
  await press(page, "Try again");
};

/** Launches the app through the same link, after the phone has terminated it. */
const launchByReturn: Finish = async (page) => {
  await page.evaluate((launchLink) => {
    const phone = JSON.parse(sessionStorage.getItem("simulated-phone") ?? "{}");
    sessionStorage.setItem("simulated-phone", JSON.stringify({ ...phone, launchLink }));
  }, returnLink("900.00"));
  await page.reload();
};

const success = "Verification & deposit successful";
const outcomes: [name: string, switches: object, finish: Finish, text: string, paid: number[]][] = [
  ["verified, with a deposit", {}, signIn, success, [25]],
  ["verified on the bank's own page", {}, signInOutside, success, [25]],
  [
    "verified after returning from outside the app, although a request is lost",
    { "money.bankVerification": ["lost before effect"] },
    returnFromOutside,
    success,
    [25],
  ],
  ["verified after the app was restarted", {}, launchByReturn, success, [25]],
  ["verified without a deposit", { "verification.bank": "verified only" }, signIn, "Verification successful!", []],
  ["refused", { "verification.bank": "refused" }, signIn, "We were not able to verify your identity", []],
];
for (const [name, switches, finish, text, paid] of outcomes)
  test(`a player who signs in to a bank is ${name}`, { timeout: 60_000 }, async () => {
    await phone.control("switches", switches);
    const { page } = await startAs(phone.open, "newcomer", { place: "IL" });
    await chooseBank(page);
    await press(page, "+$25");
    await finish(page, await openBank(page));
    await page.getByText(text).first().waitFor();
    await page.waitForTimeout(500);
    equal(await countFirstDeposits(page), paid.length);
    await openLink(page, returnLink("25.00"));
    await page.getByRole("tab").first().waitFor();
    deepEqual(await readDeposits(phone), paid);
  });

test("a player who cancels the bank's page can be verified manually instead, and a blocked one sees a notice", {
  timeout: 90_000,
}, async () => {
  await phone.control("switches", { "payments.script": "missing" });
  const { page } = await startAs(phone.open, "newcomer", { place: "IL" });
  await page.getByRole("button", { name: "Verify manually" }).waitFor();
  await page.route("**/user/config", (route) => route.abort());
  await press(page, /^Verify manually/);
  await page.getByText("An unexpected error occurred").waitFor();
  deepEqual(await findAccessibilityIssues(page), []);
  await page.unroute("**/user/config");

  await chooseBank(page);
  await press(page, "Backspace");
  await page.getByText("The minimum deposit amount is $10").waitFor();
  await press(page, "Verify & deposit with Trustly");
  deepEqual(await findAccessibilityIssues(page), []);
  await press(page, "+$50");
  await press(page, "Verify & deposit with Trustly");
  await page.getByRole("button", { name: "Try again" }).waitFor();
  await phone.control("switches", { "payments.script": "fine" });
  await press(page, "Back");
  await press(await openBank(page), "Cancel");
  await press(page, /^Verify manually/);
  await page.getByRole("textbox", { name: "Last 4 digits of SSN" }).waitFor();
  deepEqual(await readDeposits(phone), []);
  await press(page, "Back");
  await page.getByRole("button", { name: "Verify manually" }).waitFor();

  await chooseBank(page);
  await press(page, "+$50");
  const bank = await openBank(page);
  Object.assign(findUser("1003") ?? {}, { account: "blocked" });
  await signIn(page, bank);
  await page.getByRole("heading", { name: "Account suspended" }).first().waitFor();
  deepEqual(await readDeposits(phone), []);
});

test("in a browser, the app stays open around the bank's page, and neither back nor a reload opens it again", {
  timeout: 90_000,
}, async () => {
  await browser.control("switches", {
    "states.enable_trustly_kyc": "on",
    "money.bankVerification": ["lost after effect"],
  });
  const { page } = await startAs(browser.open, "newcomer", {}, mouseInNewJersey);
  await chooseBank(page);
  await page.getByText("Verify & deposit with Trustly").waitFor();
  await page.keyboard.type("100");
  const bank = await openBank(page);
  const requestsInFrame: string[] = [];
  page.on("request", (request) => {
    if (request.frame() !== page.mainFrame() && /services\/(states|morvane)/.test(request.url()))
      requestsInFrame.push(request.url());
  });
  // The outcome is unknown until the app can read the account again.
  const reads = /user\/config|transaction-activity/;
  await page.route(reads, (route) => route.abort());
  await signIn(page, bank);
  await page.getByRole("button", { name: "Try again" }).waitFor();
  await page.goBack();
  await page.unroute(reads);
  await press(page, "Try again");
  await page.getByText("$100 has been added").waitFor();
  equal(await page.locator("iframe").count(), 0);
  await press(page, "Done");
  await page.getByRole("tab").first().waitFor();
  for (const leave of [() => page.goBack(), () => page.reload()]) {
    await leave();
    await page.getByRole("tab").first().waitFor();
    equal(await page.getByText("Verify & deposit").count(), 0);
  }
  deepEqual(requestsInFrame, []);
  deepEqual(await readDeposits(browser), [100]);
});
