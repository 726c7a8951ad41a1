import { deepEqual, equal, notDeepEqual } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import type { LedgerLine } from "../../local-backend/core/ledger.ts";
import { framedPage, openLink, press, pressBack } from "../actions.ts";
import { mouseInNewJersey, serveClient } from "../preview.ts";
import { startAs } from "../startAs.ts";
import { enterCard } from "../wallet/newCard.ts";

const { open, control } = serveClient();
const browser = serveClient("web");

beforeEach(async () => {
  await control("reset", {});
  await control("clock", { running: false });
});

const tools = (page: Page) => page.getByRole("heading", { name: "Developer screen" });

/** Opens the account, and presses the balance this many times. */
async function pressBalance(page: Page, times: number) {
  await page.getByTestId("AccountStack").click();
  const balance = page.getByTestId("balanceInfoTotal");
  for (let presses = 0; presses < times; presses++) await balance.click();
}

/** Opens a section of the developer tools. After the sixth press on the balance, each further one opens them again. */
async function openTools(page: Page, section: string, presses = 6) {
  await pressBalance(page, presses);
  await press(page, section);
}

test("staff open the developer tools by pressing the balance, and other users can't open them, also not by links", {
  timeout: 90_000,
}, async () => {
  const { page, faults } = await startAs(open, "jordan", { place: "NJ" });
  await pressBalance(page, 5);
  equal(await tools(page).count(), 0);
  await page.getByTestId("balanceInfoTotal").click();
  await tools(page).waitFor();
  deepEqual(faults, []);

  const { page: other } = await startAs(open, "casey", { place: "NJ" });
  await pressBalance(other, 8);
  for (const link of ["DeveloperScreen", "developer", "account/DeveloperScreen"]) {
    await openLink(other, `kivopickem://${link}`);
  }
  await other.waitForTimeout(500);
  equal(await tools(other).count(), 0);

  const { page: visitor } = await startAs(browser.open, "casey", {}, mouseInNewJersey);
  await visitor.getByTestId("AccountStack").getByText("$").waitFor();
  await visitor.goto("/DeveloperScreen");
  await visitor.getByTestId("AccountStack").getByText("$").waitFor();
  equal(await tools(visitor).count(), 0);
});

const toggle = (page: Page, name: string) => page.getByRole("switch", { name, exact: true }).click();
const follow = (page: Page, link: string) => openLink(page, `kivopickem://${link}`);

test("the developer tools invalidate tokens, switch to other servers and open the sportsbook in Ohio", {
  timeout: 120_000,
}, async () => {
  const { page } = await startAs(open, "jordan", { place: "CO" });
  const { origin } = new URL(page.url());
  const openTab = (name: string) => page.getByRole("tab", { name }).click();

  await openTools(page, "Access Tokens");
  await press(page, "Invalidate access token");
  await pressBack(page);
  const renewal = page.waitForResponse("**/openid-connect/token");
  await openTab("Entries");
  equal((await renewal).status(), 200);
  await page
    .getByTestId(/^entry-/)
    .first()
    .waitFor();

  await openTools(page, "API Settings", 1);
  for (const [name, path] of [
    ["Graphql API", "elsewhere/graphql"],
    ["Bonus Engine API", "elsewhere/bonus"],
  ] as const) {
    await page.getByLabel(name, { exact: true }).fill(`${origin}/${path}`);
    await press(page, `Connect ${name}`);
  }
  const picks = page.waitForRequest("**/elsewhere/graphql");
  await pressBack(page);
  await openTab("Entries");
  await picks;
  const offers = page.waitForRequest("**/elsewhere/bonus/**");
  await follow(page, "deposit");
  await offers;
  await pressBack(page);

  await openTools(page, "Dev Settings", 1);
  await press(page, "Native sportsbook");
  await page.getByRole("tab", { name: "Bets" }).waitFor();
  const readState = () => JSON.parse(localStorage.getItem("jurisdiction-storage") ?? "{}").state.jurisdiction;
  equal(await page.evaluate(readState), "OH");
  await pressBack(page);
  equal(await tools(page).count(), 0);

  await openTools(page, "Access Tokens");
  await press(page, "Invalidate refresh token");
  await press(page, "Invalidate access token");
  await pressBack(page);
  await openTab("Bets");
  await (await framedPage(page)).getByLabel("E-mail or user name").waitFor();
});

test("the developer tools set flags, crash the app and open rarely shown screens", { timeout: 120_000 }, async () => {
  const { page, faults } = await startAs(open, "jordan", { place: "NJ", allowsPush: false });
  await openTools(page, "Dev Settings");
  const offersCards = async () => {
    await follow(page, "deposit");
    await press(page, "Choose Deposit Method");
    await page.getByText("Add Bank Account").waitFor();
    const count = await page.getByText("Add Debit Card").count();
    await pressBack(page);
    await page.getByRole("button", { name: "Choose Deposit Method" }).waitFor();
    await pressBack(page);
    return count > 0;
  };
  await toggle(page, "Debug Mode");
  equal(await offersCards(), false);
  await press(page, "Clear Payment Flag Storage");
  equal(await offersCards(), true);

  await press(page, "Crash app");
  await press(page, "Crash native main thread");
  const crash = { service: "crash", call: "crashNativeMainThread", parameters: ["dev - crash native main thread"] };
  deepEqual(await page.evaluate(() => window.phone?.calls("crash")), [crash]);
  deepEqual(faults, []);
  await press(page, "Crash JS thread");
  deepEqual(faults, ["dev - crash JS thread"]);

  await press(page, "Push Primer Options");
  await press(page, "Go to PushPrimer screen");
  await press(page, "Skip for now");
  const readSkips = () => page.evaluate(() => localStorage.getItem("PushPrimer_SkipCount"));
  await openTools(page, "Push Primer Options");
  equal(await readSkips(), '"1"');
  await press(page, "Reset PushPrimer local storage");
  equal(await readSkips(), null);

  await press(page, "Salvage Screen");
  await page.getByText("This bank does not accept gaming transactions").waitFor();
  equal(await page.getByRole("button", { name: /^Deposit with/ }).count(), 4);
});

test("a simulated game updates an open player's card, and stops when the card closes", {
  timeout: 120_000,
}, async () => {
  const { page, faults } = await startAs(open, "jordan", { place: "CO" });
  await openTools(page, "Dev Settings");
  await toggle(page, "Player Card Debug Buttons");
  await page.reload();
  await page.getByRole("button", { name: /^NBA/ }).click();
  await page.getByRole("tab", { name: "Projections" }).click();
  const players = page.getByTestId(/^listedPlayer-/);
  await players
    .first()
    .getByText(/^(@|vs) /)
    .click();
  const lines = page.getByRole("dialog").getByTestId(/^projectionRow-/);
  await lines.first().waitFor();
  const before = await lines.allInnerTexts();

  await page.clock.install();
  await press(page, "Simulate websockets market");
  await page.clock.runFor(5000);
  await lines.getByText("Suspended").first().waitFor();
  notDeepEqual(await lines.allInnerTexts(), before);

  await pressBack(page);
  await lines.first().waitFor({ state: "detached" });
  const finalTexts = await players.allInnerTexts();
  await page.clock.runFor(30_000);
  await page.waitForTimeout(500);
  deepEqual(await players.allInnerTexts(), finalTexts);
  deepEqual(faults, []);
});

test("after a simulated rejection of a card, the user can deposit by another method", {
  timeout: 120_000,
}, async () => {
  const { page } = await startAs(open, "jordan", { place: "NJ" });
  await openTools(page, "Dev Settings");
  await toggle(page, "Simulate Paysafe Error");
  await follow(page, "deposit");
  await press(page, "Choose Deposit Method");
  await page.getByText("Add Debit Card").click();
  const card = await framedPage(page);
  await enterCard(card);
  await card.getByRole("button", { name: "Deposit $0.50 to Fantasy", disabled: false }).click();
  await press(page, "Deposit with PayPal");
  await (await framedPage(page)).getByRole("link", { name: "Pay", exact: true }).click();
  await page.getByText("Fantasy deposit requested").waitFor();
  const ledger = await control<LedgerLine[]>("ledger");
  deepEqual(
    ledger.flatMap(({ kind, cents }) => (kind === "deposit" ? cents : [])),
    [5000],
  );
});
