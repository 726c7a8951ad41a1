import { doesNotMatch, equal, match } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import type { Limit, User } from "../../local-backend/world/users.ts";
import { countTowardsLimits } from "../../local-backend/world/wallets.ts";
import { getWebView, openLink, press } from "../actions.ts";
import { desktopInNewJersey, serveClient } from "../client.ts";
import { changeUserInBackend, getDemoUser } from "../demoUsers.ts";
import { startAs } from "../startAs.ts";

const { open, controlBackend } = serveClient();
const webClient = serveClient("web");

beforeEach(() => controlBackend("reset", {}));

async function followPromotion(page: Page) {
  await openLink(page, "kivopickem://promos/match100");
  await (await getWebView(page)).getByRole("button", { name: "Deposit now" }).click();
}

/**
 * Ways to open a deposit. The first one is a prompt that shows only once. It calls the wallet by the product's name,
 * Picks, and the other buttons call the same wallet Fantasy.
 */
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

type Situation = {
  place?: "NJ" | "KS";
  limits?: Limit[];
  /** What changes in the user's account while the app is open. */
  accountChanges?: Partial<User>;
  /** A button to press on the deposit screen. */
  amountButton?: string;
  message: string;
};

const exhaustedLimit: Limit = {
  id: "1",
  type: "DEPOSIT",
  duration: "DAY",
  amount: 2000,
  newAmount: null,
  goesLiveAt: 0,
};

/** The keys complete "a user who …". */
const situations: Record<string, Situation> = {
  "has used up a deposit limit": {
    limits: [exhaustedLimit],
    amountButton: "+$25",
    message: "The amount is over your daily deposit limit of $20.",
  },
  "is in a state without deposits": { place: "KS", message: "Deposits Unavailable" },
  "is no longer verified": {
    accountChanges: { flags: { ...getDemoUser("broke").flags, USER_KYC: false } },
    message: "Verify Identity",
  },
  // The app's shell also locks excluded users out, independently of the rules for deposits.
  "was just excluded on another device": {
    accountChanges: { excludedUntil: Number.POSITIVE_INFINITY },
    message: "Account suspended",
  },
};

for (const [who, { place = "NJ", limits = [], accountChanges, amountButton, message }] of Object.entries(situations))
  test(`a user who ${who} sees "${message}" however they open a deposit`, { timeout: 180_000 }, async () => {
    changeUserInBackend("broke", { limits });
    countTowardsLimits(getDemoUser("broke"), "deposit", 2000);
    const unchangedUser = structuredClone(getDemoUser("broke"));
    const storage = { "didPromptFirstDeposit-pickem": "null" }; // lets the prompt for a first deposit open
    const { page } = await startAs(open, "broke", { place, storage });
    // The prompt shows only where deposits are open.
    for (const openDeposit of entryPoints.slice(place === "KS" ? 1 : 0)) {
      await page.getByRole("tab", { name: "Account" }).waitFor();
      if (accountChanges) changeUserInBackend("broke", accountChanges);
      await openDeposit(page);
      if (amountButton) await press(page, amountButton);
      await page.getByText(message).last().waitFor();
      changeUserInBackend("broke", structuredClone(unchangedUser));
      await page.reload();
    }
  });

test("a user whose state closes deposits while they pay is told so when they try again", async () => {
  const { page } = await startAs(open, "jordan", { place: "NJ", launchLink: "kivopickem://deposit" });
  await press(page, "+$25");
  await press(page, "Choose Deposit Method");
  await page.getByRole("radio", { name: /1234/ }).click();
  await controlBackend("switches", { "states.deposit_enabled": "off" });
  await press(page, "Deposit $25 to Fantasy");
  await press(page, "Retry");
  await page.getByText("Deposits Unavailable").waitFor();
});

test("a deposit from a promotion goes to the promotion's wallet, not to the one selected in the account", {
  timeout: 60_000,
}, async () => {
  const { page } = await startAs(open, "jordan", { place: "NJ" });
  await page.getByRole("tab", { name: "Account" }).click();
  await page.getByRole("radio", { name: "Sportsbook" }).click();
  /** Continues to the payment methods, which name the wallet. */
  const readWallet = async () => {
    await press(page, "+$25");
    await press(page, "Choose Deposit Method");
    return page.getByText(/^To \w+ wallet$/).innerText();
  };
  await press(page, "Deposit to Sportsbook");
  equal(await readWallet(), "To Sportsbook wallet");
  // Back returns to the amount, which doesn't count as aborting the deposit. Closing it from there does.
  const readAnalytics = () => page.evaluate(() => JSON.stringify(window.phone?.calls("analytics")));
  await press(page, "Back");
  await page.getByRole("button", { name: "+$25" }).waitFor();
  doesNotMatch(await readAnalytics(), /_abort/);
  await press(page, "Close");
  match(await readAnalytics(), /betting_deposit_amt_abort/);
  await followPromotion(page);
  equal(await readWallet(), "To Fantasy wallet");
});

test("in a browser, back returns from the payment methods to the amount and then to the account, and a reload keeps the wallet", {
  timeout: 60_000,
}, async () => {
  const { page } = await startAs(webClient.open, "jordan", { device: desktopInNewJersey });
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
