import { deepEqual, equal, notDeepEqual } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import { getWebView, openLink, press, pressBack } from "../actions.ts";
import { desktopInNewJersey, serveClient } from "../client.ts";
import { readPayments } from "../demoUsers.ts";
import { startAs } from "../startAs.ts";
import { enterCard } from "../wallet/newCard.ts";

const { open, controlBackend, readBackend } = serveClient();
const webClient = serveClient("web");

beforeEach(async () => {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
});

const toolsTitle = (page: Page) => page.getByRole("heading", { name: "Developer screen" });

async function pressBalance(page: Page, times: number) {
  await page.getByTestId("AccountStack").click();
  const balance = page.getByTestId("balanceInfoTotal");
  for (let presses = 0; presses < times; presses++) await balance.click();
}

/** Opens a section of the developer tools, which needs six presses on the balance. */
async function openTools(page: Page, section: string) {
  await pressBalance(page, 6);
  await press(page, section);
}

/** Opens the developer tools again. After the first six presses, each further one is enough until the home is reset. */
async function reopenTools(page: Page, section: string) {
  await pressBalance(page, 1);
  await press(page, section);
}

test("staff open the developer tools by pressing the balance, and other users can't open them, also not by links", {
  timeout: 90_000,
}, async () => {
  const { page, errors } = await startAs(open, "jordan", { place: "NJ" });
  await pressBalance(page, 5);
  equal(await toolsTitle(page).count(), 0);
  await page.getByTestId("balanceInfoTotal").click();
  await toolsTitle(page).waitFor();
  deepEqual(errors, []);

  const { page: caseysPhone } = await startAs(open, "casey", { place: "NJ" });
  await pressBalance(caseysPhone, 8);
  for (const link of ["DeveloperScreen", "developer", "account/DeveloperScreen"]) {
    await openLink(caseysPhone, `kivopickem://${link}`);
  }
  await caseysPhone.waitForTimeout(500);
  equal(await toolsTitle(caseysPhone).count(), 0);

  const { page: caseysBrowser } = await startAs(webClient.open, "casey", { device: desktopInNewJersey });
  await caseysBrowser.getByTestId("AccountStack").getByText("$").waitFor();
  await caseysBrowser.goto("/DeveloperScreen");
  await caseysBrowser.getByTestId("AccountStack").getByText("$").waitFor();
  equal(await toolsTitle(caseysBrowser).count(), 0);
});

const toggle = (page: Page, name: string) => page.getByRole("switch", { name, exact: true }).click();
const follow = (page: Page, link: string) => openLink(page, `kivopickem://${link}`);

test("with the developer tools, staff can invalidate tokens, connect to other servers and open the sportsbook in Ohio", {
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

  await reopenTools(page, "API Settings");
  const connect = async (api: string, path: string) => {
    await page.getByLabel(api, { exact: true }).fill(`${origin}/${path}`);
    await press(page, `Connect ${api}`);
  };
  await connect("Graphql API", "elsewhere/graphql");
  await connect("Bonus Engine API", "elsewhere/bonus");
  const entriesRequest = page.waitForRequest("**/elsewhere/graphql");
  await pressBack(page);
  await openTab("Entries");
  await entriesRequest;
  const bonusRequest = page.waitForRequest("**/elsewhere/bonus/**");
  await follow(page, "deposit");
  await bonusRequest;
  await pressBack(page);

  await reopenTools(page, "Dev Settings");
  await press(page, "Native sportsbook");
  await page.getByRole("tab", { name: "Bets" }).waitFor();
  const readJurisdiction = () => JSON.parse(localStorage.getItem("jurisdiction-storage") ?? "{}").state.jurisdiction;
  equal(await page.evaluate(readJurisdiction), "OH");
  await pressBack(page);
  equal(await toolsTitle(page).count(), 0);

  // The sportsbook has a new home, which needs six presses again.
  await openTools(page, "Access Tokens");
  await press(page, "Invalidate refresh token");
  await press(page, "Invalidate access token");
  await pressBack(page); // to the account, which reads the balances again
  await (await getWebView(page)).getByLabel("E-mail or user name").waitFor();
});

test("with the developer tools, staff can set flags, crash the app and open screens that rarely show", {
  timeout: 120_000,
}, async () => {
  const { page, errors } = await startAs(open, "jordan", { place: "NJ", allowsPush: false });
  await openTools(page, "Dev Settings");
  /** Opens the payment methods of a deposit, and returns whether they include new cards. */
  const canAddCard = async () => {
    await follow(page, "deposit");
    await press(page, "Choose Deposit Method");
    await page.getByText("Add Bank Account").waitFor();
    const count = await page.getByText("Add Debit Card").count();
    await pressBack(page);
    await page.getByRole("button", { name: "Choose Deposit Method" }).waitFor();
    await pressBack(page);
    return count > 0;
  };
  // In debug mode, flags on the device replace the state's settings. The flag for cards is off by default.
  await toggle(page, "Debug Mode");
  equal(await canAddCard(), false);
  await press(page, "Clear Payment Flag Storage"); // also ends the debug mode
  equal(await canAddCard(), true);

  await press(page, "Crash app");
  await press(page, "Crash native main thread");
  const crash = { service: "crash", call: "crashNativeMainThread", parameters: ["dev - crash native main thread"] };
  deepEqual(await page.evaluate(() => window.phone?.calls("crash")), [crash]);
  deepEqual(errors, []);
  await press(page, "Crash JS thread");
  deepEqual(errors, ["dev - crash JS thread"]);

  await press(page, "Push Primer Options");
  await press(page, "Go to PushPrimer screen");
  await press(page, "Skip for now");
  const readSkips = () => page.evaluate(() => localStorage.getItem("PushPrimer_SkipCount"));
  // "Skip for now" has reset the home, so the tools need six presses again.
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
  const { page, errors } = await startAs(open, "jordan", { place: "CO" });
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
  deepEqual(errors, []);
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
  const card = await getWebView(page);
  await enterCard(card);
  // The flag divides the amount of card deposits by 100: $50 becomes $0.50, which is declined. PayPal charges the $50.
  await card.getByRole("button", { name: "Deposit $0.50 to Fantasy", disabled: false }).click();
  await press(page, "Deposit with PayPal");
  await (await getWebView(page)).getByRole("link", { name: "Pay", exact: true }).click();
  await page.getByText("Fantasy deposit requested").waitFor();
  deepEqual(
    (await readPayments({ readBackend }, "jordan", "deposit")).map(({ cents }) => cents),
    [5000],
  );
});
