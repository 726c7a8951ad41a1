import { deepEqual, equal } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import { setTimeout } from "node:timers/promises";
import type { FrameLocator, Page } from "playwright-core";
import { users } from "../../local-backend/world/users.ts";
import { visit } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = visit();

beforeEach(() => control("reset", {}));

type Line = { userId: string; kind: string; cents: number };

/** What the player without money has paid in, in cents. */
const readDeposits = async () =>
  (await control<Line[]>("ledger")).flatMap(({ userId, kind, cents }) =>
    userId === "1004" && kind === "deposit" ? cents : [],
  );

/** From the amount to the page on which a new card is entered. */
async function openCardPage() {
  const { page, faults } = await startAs(open, "verified", { place: "NJ", launchLink: "kivopickem://deposit" });
  await page.getByRole("button", { name: "Choose Deposit Method" }).click();
  await page.getByText("Add Debit Card").click();
  const card = page.frameLocator("iframe");
  await card.getByRole("button", { name: "Deposit $25 to Fantasy", disabled: false }).waitFor();
  return { page, card, faults };
}

async function enterCard(card: FrameLocator, number = "4111 1111 1111 1111") {
  await card.getByLabel("cardNumber").fill(number);
  await card.getByLabel("expiryDate").fill("12 / 30");
  await card.getByLabel("cvv").fill("123");
  await card.getByLabel("Address").pressSequentially("12 Main");
  await card.getByRole("button", { name: "12 Main St, Newark, NJ, USA" }).click();
  while ((await card.getByLabel("State").inputValue()) !== "New Jersey") await setTimeout(50);
}

const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

test("a player without money pays with a new card, once, though the answer is lost", { timeout: 90_000 }, async () => {
  const vera = users.find(({ id }) => id === "1004");
  if (vera) vera.lastName = "Fields</script><h1>Jr";
  await control("switches", { "wallet.risk": "true", "money.deposit": ["lost after"] });
  const { page, card } = await openCardPage();
  equal(await card.getByLabel("Name on card").inputValue(), "Vera Fields</script><h1>Jr");
  await enterCard(card);
  await card.getByRole("button", { name: "Deposit $25 to Fantasy" }).dblclick();
  await card.getByRole("button", { name: "Yes, it is mine" }).dblclick();
  await page.getByText("Fantasy deposit requested").waitFor();
  deepEqual(await readDeposits(), [2500]);
  await press(page, "Done");
  await page.getByTestId("AccountStack").getByText("$25").waitFor();
});
