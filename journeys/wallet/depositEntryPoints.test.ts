import { deepEqual, equal } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import { findUser, type Limit, type User } from "../../local-backend/world/users.ts";
import { framedPage, openLink, press } from "../actions.ts";
import { mouseInNewJersey, serveClient } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = serveClient();
const browser = serveClient("web");

beforeEach(() => control("reset", {}));

async function followPromotion(page: Page) {
  await openLink(page, "kivopickem://promos/match100");
  await (await framedPage(page)).getByRole("button", { name: "Deposit now" }).click();
}

/** All ways to open a deposit. The first one is an offer that shows only once. */
const entryPoints: ((page: Page) => Promise<void>)[] = [
  (page) => press(page, "Deposit to Picks"),
  async (page) => {
    await page.getByRole("tab", { name: "Account" }).click();
    await press(page, "Deposit to Fantasy");
  },
  async (page) => {
    await openLink(page, "kivopickem://picks/fantasy-pick-slip");
    await press(page, "Balance: $0");
    await press(page, "Deposit to Fantasy");
  },
  (page) => openLink(page, "kivopickem://deposit"),
  followPromotion,
];

type Player = {
  place?: "NJ" | "KS";
  limits?: Limit[];
  /** Changes the user while the app is open. */
  becomes?: (user: User) => void;
  /** A button to press on the deposit screen. */
  presses?: string;
  sees: string;
};

const exhaustedLimit: Limit = {
  id: "1",
  type: "DEPOSIT",
  duration: "DAY",
  amount: 2000,
  used: 2000,
  newAmount: null,
  goesLiveAt: 0,
};

const players: Record<string, Player> = {
  "has used up a deposit limit": {
    limits: [exhaustedLimit],
    presses: "+$25",
    sees: "The amount is over your daily deposit limit of $20.",
  },
  "is in a state without deposits": { place: "KS", sees: "Deposits Unavailable" },
  "is no longer verified": {
    becomes: ({ flags }) => Object.assign(flags, { USER_KYC: false }),
    sees: "Verify Identity",
  },
  "has just been blocked": {
    becomes: (user) => Object.assign(user, { account: "blocked" }),
    sees: "Account suspended",
  },
  // The app's shell also locks excluded users out, independently of the rules for deposits.
  "was just excluded on another device": {
    becomes: (user) => Object.assign(user, { excludedUntil: Number.POSITIVE_INFINITY }),
    sees: "Account suspended",
  },
};

for (const [name, { place = "NJ", limits = [], becomes, presses, sees }] of Object.entries(players))
  test(`a user who ${name} sees "${sees}" however they open a deposit`, { timeout: 180_000 }, async () => {
    const user = findUser("1010");
    if (!user) throw new Error("Nobody is without money.");
    user.limits = limits;
    const before = structuredClone(user);
    const { page } = await startAs(open, user.username, { place }, undefined, {
      "didPromptFirstDeposit-pickem": "null",
    });
    for (const openDeposit of entryPoints) {
      await page.getByRole("tab", { name: "Account" }).waitFor();
      becomes?.(user);
      await openDeposit(page);
      if (presses) await press(page, presses);
      await page.getByText(sees).last().waitFor();
      Object.assign(user, structuredClone(before));
      await page.reload();
    }
  });

test("a deposit from a promotion goes to the promotion's wallet, not to the one selected in the account", {
  timeout: 60_000,
}, async () => {
  const { page } = await startAs(open, "jordan", { place: "NJ" });
  await page.getByRole("tab", { name: "Account" }).click();
  await page.getByRole("radio", { name: "Sportsbook" }).click();
  const readWallet = async () => {
    await press(page, "+$25");
    await press(page, "Choose Deposit Method");
    return page.getByText(/^To \w+ wallet$/).innerText();
  };
  await press(page, "Deposit to Sportsbook");
  const wallets = [await readWallet()];
  // Back returns to the amount, which doesn't count as aborting the deposit. Closing it from there does.
  const readReports = () => page.evaluate(() => JSON.stringify(window.phone?.calls("analytics")));
  await press(page, "Back");
  await page.getByRole("button", { name: "+$25" }).waitFor();
  equal((await readReports()).includes("_abort"), false);
  await press(page, "Close");
  equal((await readReports()).includes("betting_deposit_amt_abort"), true);
  await followPromotion(page);
  wallets.push(await readWallet());
  deepEqual(wallets, ["To Sportsbook wallet", "To Fantasy wallet"]);
});

test("in a browser, back returns from the payment methods to the amount and then to the account, and a reload keeps the wallet", {
  timeout: 60_000,
}, async () => {
  const { page } = await startAs(browser.open, "jordan", {}, mouseInNewJersey);
  await page.getByRole("tab", { name: "Account" }).click();
  await page.getByRole("radio", { name: "Sportsbook" }).click();
  await press(page, "Deposit to Sportsbook");
  await press(page, "+$25");
  await press(page, "Choose Deposit Method");
  await page.getByText("Add Debit Card").waitFor();
  await page.goBack();
  await page.getByRole("button", { name: "Choose Deposit Method" }).waitFor();
  await page.getByRole("main").getByText("$25", { exact: true }).waitFor();
  await page.goBack();
  await press(page, "Deposit to Sportsbook");
  await page.getByRole("button", { name: "+$25" }).waitFor();
  // The page's address contains the wallet.
  await page.reload();
  await press(page, "+$25");
  await press(page, "Choose Deposit Method");
  await page.getByText("To Sportsbook wallet").waitFor();
  // After a reload, only the browser's history leads back.
  await page.goBack();
  await page.getByRole("button", { name: "Choose Deposit Method" }).waitFor();
});
