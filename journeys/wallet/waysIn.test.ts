import { deepEqual } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import { findUser, type User } from "../../local-backend/world/users.ts";
import { openLink, press } from "../actions.ts";
import { visit } from "../preview.ts";
import { asked, framedPage, startAs } from "../startAs.ts";

const { open, control } = visit();

beforeEach(() => control("reset", {}));

async function followPromotion(page: Page) {
  await openLink(page, "kivopickem://promos/match100");
  await (await framedPage(page)).getByRole("button", { name: "Deposit now" }).click();
}

/** The first one is offered only once. */
const waysIn: ((page: Page) => Promise<void>)[] = [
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

type Player = { place?: "NJ" | "KS"; becomes?: (user: User) => void; gets: string };

const players: Record<string, Player> = {
  "may pay": { gets: "Choose Deposit Method" },
  "is where deposits are closed": { place: "KS", gets: "Deposits Unavailable" },
  "is no longer proven": { becomes: ({ flags }) => Object.assign(flags, { USER_KYC: false }), gets: "Verify Identity" },
  "has just been blocked": {
    becomes: (user) => Object.assign(user, { account: "blocked" }),
    gets: "Account suspended",
  },
};

for (const [name, { place = "NJ", becomes, gets }] of Object.entries(players))
  test(`whoever ${name} gets "${gets}" on every way into a payment`, { timeout: 120_000 }, async () => {
    const { page } = await startAs(open, "broke", { place }, undefined, asked);
    for (const goIn of waysIn) {
      await page.getByRole("tab", { name: "Account" }).waitFor();
      const user = findUser("1010");
      const before = structuredClone(user);
      if (user) becomes?.(user);
      await goIn(page);
      await page.getByText(gets).last().waitFor();
      if (user) Object.assign(user, before);
      await page.reload();
    }
  });

test("a promotion pays into its own product's wallet, whichever the account shows", { timeout: 60_000 }, async () => {
  const { page } = await startAs(open, "jordan", { place: "NJ" }, undefined, asked);
  await page.getByRole("tab", { name: "Account" }).click();
  await page.getByRole("radio", { name: "Sportsbook" }).click();
  const readWallet = async () => {
    await press(page, "+$25");
    await press(page, "Choose Deposit Method");
    return page.getByText(/^To \w+ wallet$/).innerText();
  };
  await press(page, "Deposit to Sportsbook");
  const wallets = [await readWallet()];
  // Back leads to the amount, and from there to the account.
  await page.evaluate("window.phone.pressBack()");
  await page.getByRole("button", { name: "+$25" }).waitFor();
  await press(page, "Close");
  await followPromotion(page);
  wallets.push(await readWallet());
  deepEqual(wallets, ["To Sportsbook wallet", "To Fantasy wallet"]);
});
