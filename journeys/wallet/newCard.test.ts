import { deepEqual, equal } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import { setTimeout } from "node:timers/promises";
import type { FrameLocator, Page } from "playwright-core";
import { users } from "../../local-backend/world/users.ts";
import { mouse, visit } from "../preview.ts";
import { startAs } from "../startAs.ts";

const phone = visit();
const browser = visit("web");
type Client = typeof phone;

beforeEach(() => Promise.all([phone.control("reset", {}), browser.control("reset", {})]));

type Line = { userId: string; kind: string; cents: number };

/** What the player without money has paid in, in cents. */
const readDeposits = async ({ control }: Client) =>
  (await control<Line[]>("ledger")).flatMap(({ userId, kind, cents }) =>
    userId === "1004" && kind === "deposit" ? cents : [],
  );

const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

/** From the deposit's amount to the page on which a new card is entered. */
async function openCard(page: Page) {
  await press(page, "Choose Deposit Method");
  await page.getByText("Add Debit Card").click();
  return page.frameLocator("iframe");
}

const pay = (card: FrameLocator) => card.getByRole("button", { name: "Deposit $25 to Fantasy", disabled: false });

async function enterCard(card: FrameLocator) {
  await card.getByLabel("cardNumber").fill("4111 1111 1111 1111");
  await card.getByLabel("expiryDate").fill("12 / 30");
  await card.getByLabel("cvv").fill("123");
  await card.getByLabel("Address").pressSequentially("12 Main");
  await card.getByRole("button", { name: "12 Main St, Newark, NJ, USA" }).click();
  while ((await card.getByLabel("State").inputValue()) !== "New Jersey") await setTimeout(50);
}

const onPhone = { place: "NJ", launchLink: "kivopickem://deposit" };

test("a player without money pays with a new card, once, though the answer is lost", { timeout: 90_000 }, async () => {
  const vera = users.find(({ id }) => id === "1004");
  if (vera) vera.lastName = "Fields</script><h1>Jr";
  await phone.control("switches", { "wallet.risk": "true", "money.deposit": ["lost after"] });
  const { page, faults } = await startAs(phone.open, "verified", onPhone);
  const card = await openCard(page);
  await enterCard(card);
  equal(await card.getByLabel("Name on card").inputValue(), "Vera Fields</script><h1>Jr");
  await pay(card).dblclick();
  await card.getByRole("button", { name: "Yes, it is mine" }).dblclick();
  await page.getByText("Fantasy deposit requested").waitFor();
  deepEqual(await readDeposits(phone), [2500]);
  await press(page, "Done");
  await page.getByTestId("AccountStack").getByText("$25").waitFor();
  deepEqual(faults, []);
});

test("in a browser neither back nor another start pays twice", { timeout: 90_000 }, async () => {
  await browser.control("clock", { running: false });
  await browser.control("switches", { "money.deposit": ["late"] });
  const inNewark = { ...mouse, permissions: ["geolocation"], geolocation: { latitude: 40.73, longitude: -74.17 } };
  const { page } = await startAs(browser.open, "verified", {}, inNewark);
  const payOnce = async () => {
    await page.goto("/deposit");
    await page.getByText("+$25").click();
    const card = await openCard(page);
    await enterCard(card);
    await pay(card).click();
    while (!(await readDeposits(browser)).length) await setTimeout(50);
  };
  await payOnce();
  await page.goBack();
  await payOnce();
  await page.getByText("Fantasy deposit requested").waitFor();
  deepEqual(await readDeposits(browser), [2500]);
});

test("whatever is wrong with a card, the page or another way to pay helps on", { timeout: 90_000 }, async () => {
  const { page } = await startAs(phone.open, "verified", onPhone);
  await phone.control("switches", { "payments.script": "missing" });
  await openCard(page);
  await press(page, "Retry");

  await phone.control("switches", { "payments.script": "fine", "wallet.deposit": "salvage" });
  const card = await openCard(page);
  await pay(card).click();
  await card.getByText("Enter a valid and full billing address").waitFor();
  const errors = await card.getByRole("alert").allTextContents();
  deepEqual(errors.filter(Boolean), [
    "Enter a valid card number",
    "Enter a valid expiry date",
    "Enter a valid cvv",
    "Enter a valid and full billing address",
    "Enter a valid state",
    "Enter a valid zip",
  ]);
});
