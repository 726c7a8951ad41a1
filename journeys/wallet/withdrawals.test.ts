import { deepEqual } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Page } from "playwright-core";
import { press } from "../actions.ts";
import "../../local-backend/world/wallet/savedMethods.ts";
import { visit } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = visit();

beforeEach(() => control("reset", {}));

type Line = { userId: string; kind: string; cents: number };

const readWithdrawals = async (player: string) =>
  (await control<Line[]>("ledger")).flatMap(({ userId, kind, cents }) =>
    userId === player && kind === "withdrawal" ? cents : [],
  );

async function type(page: Page, amount: string) {
  for (const key of amount) await press(page, key);
}

/** The account, from where withdrawals begin. */
async function openAccount(username: string) {
  const launchLink = "kivopickem://account/account";
  const { page } = await startAs(open, username, { place: "NJ", launchLink });
  await press(page, "Withdraw from Fantasy");
  return page;
}

test("money goes back to the card that it came from, once, though the answer is lost", {
  timeout: 90_000,
}, async () => {
  await control("switches", { "money.withdrawal": ["lost after"] });
  const page = await openAccount("jordan");
  await page.getByText("Debit card (•••• 1234)").waitFor();
  await type(page, "4");
  await page.getByText("Minimum withdrawable amount: $5").waitFor();
  await type(page, "00");
  await page.getByText("Maximum withdrawable amount: $100").waitFor();
  for (let digits = 0; digits < 3; digits++) await press(page, "Backspace");
  await type(page, "20.5");
  await page.getByRole("button", { name: "Withdraw $20.50" }).dblclick();
  await page.getByText("$20.50 has been taken out of your kivo wallet.").waitFor();
  deepEqual(await readWithdrawals("1001"), [-2050]);
});

test("a refused part of a split is told, and the rest can be withdrawn", { timeout: 90_000 }, async () => {
  await control("switches", { "wallet.withdrawal": ["accepted", "refused"] });
  const page = await openAccount("banker");
  await page.getByRole("radio", { name: "Prairie Savings" }).click();
  await type(page, "80");
  await press(page, /3456|7890/);
  await page.getByRole("dialog").getByRole("radio", { name: "Venmo" }).click();
  await press(page, "Withdraw $80");
  await page.getByRole("button", { name: "Confirm & Withdraw" }).dblclick();
  await page.getByText("your withdrawal did not go through").waitFor();
  deepEqual(await readWithdrawals("1014"), [-3000, -4000]);

  await press(page, "Retry");
  await page.getByRole("main").getByText("Account (•••• 7890)").waitFor();
  await type(page, "20");
  await press(page, "Withdraw $20");
  await page.getByText("Withdraw requested").waitFor();
  deepEqual(await readWithdrawals("1014"), [-3000, -4000, -2000]);
});

test("an expired card gets a new date before it is withdrawn to", { timeout: 90_000 }, async () => {
  await control("switches", { "wallet.withdrawalMethods": "expired" });
  const page = await openAccount("jordan");
  await page.getByLabel("Exp. date: MM/YY").fill("1298");
  await press(page, "Proceed");
  await type(page, "20");
  await press(page, "Withdraw $20");
  await page.getByText("Withdraw requested").waitFor();
  deepEqual(await readWithdrawals("1001"), [-2000]);
});
