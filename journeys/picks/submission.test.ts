import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { mouse, visit } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = visit();
const browser = visit("web");

type Line = { userId: string; kind: string; cents: number; reference: string };

/** What jordan has paid for entries. */
const readPayments = async (ask = control) =>
  (await ask<Line[]>("ledger")).filter(({ userId, kind }) => userId === "1001" && kind === "entry");

const placeButton = (page: Page) => page.getByTestId("placeEntryBtn");
const ready = (page: Page) => page.getByRole("button", { name: "Place entry • $5" }).waitFor();

test("an entry that was on its way when the app closed is found again, and not placed twice", {
  timeout: 90_000,
}, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  const { page, faults } = await startAs(open, "jordan", { place: "NJ" });
  const follow = (link: string) => page.evaluate((each) => window.phone?.openLink(`kivopickem://${each}`), link);
  const press = (name: string) => page.getByRole("button", { name, exact: true }).first().click();
  await page.getByRole("tab").first().waitFor();
  await follow("entry/demo");
  await press("Add lineup");
  await page.waitForFunction(() => localStorage.getItem("betslip-storage")?.includes('"demo"'));
  await follow("picks/fantasy-pick-slip");
  await ready(page);

  await control("switches", { "fantasy.createEntry": "never settled" });
  await placeButton(page).dblclick();
  await page.getByText("Submitting entry...").waitFor();
  while (!(await readPayments()).length) await page.waitForTimeout(50);
  await page.reload();
  await page.getByRole("tab").first().waitFor();
  await follow("picks/fantasy-pick-slip");
  await ready(page);
  await placeButton(page).click();
  await page.getByText("Submitting entry...").waitFor();
  const [{ reference, cents } = { reference: "", cents: 0 }] = await readPayments();
  await control("fantasy/entries", { id: reference, state: "ACCEPTED" });

  await page.getByText("3-pick entry to win $15").waitFor();
  deepEqual([cents, (await readPayments()).length], [-500, 1]);
  await page.evaluate(() => window.phone?.pressBack());
  await page.getByRole("button", { name: "Reuse lineup" }).waitFor();
  const slip = await page.evaluate(() => JSON.parse(localStorage.getItem("betslip-storage") ?? "{}").state);
  deepEqual([slip.betslip.length, slip.plays.DYNAMIC.amount], [3, undefined]);
  deepEqual(
    faults.filter((fault) => !fault.includes("404")),
    [],
  );
});

test("a browser can't prove a place: it says so and sends nothing", { timeout: 60_000 }, async () => {
  await browser.control("reset", {});
  const visitor = { ...mouse, geolocation: { latitude: 40.3, longitude: -74.5 }, permissions: ["geolocation"] };
  const { page } = await startAs(browser.open, "jordan", {}, visitor);
  await page.getByRole("tab").first().waitFor();
  await page.goto("/entry/demo");
  await page.getByRole("button", { name: "Add lineup" }).click();
  await page.waitForFunction(() => localStorage.getItem("betslip-storage")?.includes('"demo"'));
  await page.goto("/picks/fantasy-pick-slip");
  await ready(page);
  await placeButton(page).click();
  await page.getByText("Use the Kivo app on your phone").waitFor();
  equal((await readPayments(browser.control)).length, 0);
});
