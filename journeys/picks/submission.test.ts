import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { openLink, press } from "../actions.ts";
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

/** Starts as jordan with a lineup of three on the slip, and opens it. */
async function openSlip() {
  await control("reset", {});
  await control("clock", { running: false });
  const { page, faults } = await startAs(open, "jordan", { place: "NJ" });
  const follow = (link: string) => openLink(page, `kivopickem://${link}`);
  await page.getByRole("tab").first().waitFor();
  await follow("entry/demo");
  await press(page, "Add lineup");
  await page.waitForFunction(() => localStorage.getItem("betslip-storage")?.includes('"demo"'));
  await follow("picks/fantasy-pick-slip");
  await ready(page);
  return { page, faults, follow };
}

const readSlip = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem("betslip-storage") ?? "{}").state);

test("an entry that was on its way when the app closed is found again, and not placed twice", {
  timeout: 90_000,
}, async () => {
  const { page, faults, follow } = await openSlip();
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
  const slip = await readSlip(page);
  deepEqual([slip.betslip.length, slip.plays.DYNAMIC.amount], [3, undefined]);
  deepEqual(
    faults.filter((fault) => !fault.includes("404")),
    [],
  );
});

/** Follows a link as soon as the message shows. From outside, that might take longer than reading it. */
async function leaveUnread() {
  while (!document.body.textContent?.includes("has been submitted!")) await new Promise(requestAnimationFrame);
  window.phone?.openLink("kivopickem://deposit");
}

test("whatever comes over the news of an entry, it is told and reported once, and the same press is the next entry", {
  timeout: 150_000,
}, async () => {
  const { page, follow } = await openSlip();
  const submitted = page.getByText("3-pick entry to win $15");
  const answer = () => control("clock", { move: 6000, steps: 1 });

  /** Presses for an entry, and waits until it is paid. Its answer is still under way. */
  async function pay(switches: object = { "money.entry": ["late"] }) {
    const { length } = await readPayments();
    await ready(page);
    await control("switches", switches);
    await press(page, "Place entry • $5");
    while ((await readPayments()).length === length) await page.waitForTimeout(50);
  }

  const covers = [
    () => follow("deposit").then(answer),
    () => follow("picks/home").then(answer),
    () => answer().then(() => page.evaluate(leaveUnread)),
    () => page.reload(),
  ];
  for (const cover of covers) {
    await pay();
    await cover();
    await follow("picks/home");
    await submitted.waitFor();
    // Told over the home, it leads back to the slip all the same.
    await press(page, "Reuse lineup");
  }

  // Nobody can look at first.
  await pay({ "money.entry": ["lost after"], "fantasy.listEntries": "broken" });
  await page.getByText("Your entry may have been placed").waitFor();
  await control("switches", { "fantasy.listEntries": "fine" });
  await submitted.waitFor();
  await press(page, "Reuse lineup");

  // The player is at the next lineup when the app tells of this one.
  await pay();
  await page.evaluate(() => {
    const { state, ...stored } = JSON.parse(localStorage.getItem("betslip-storage") ?? "{}");
    const next = { ...state, betslip: state.betslip.slice(1) };
    localStorage.setItem("betslip-storage", JSON.stringify({ ...stored, state: next }));
  });
  await page.reload();
  await submitted.waitFor();
  await press(page, "Reuse lineup");
  await press(page, "Keep lineup");
  await press(page, "Done");
  await page.getByRole("tab").first().waitFor();
  equal((await readSlip(page)).betslip.length, 2);

  equal((await readPayments()).length, covers.length + 2);
  // Nothing is left to tell.
  await page.waitForFunction(() => !Object.keys(localStorage).some((key) => key.startsWith("wish")));
  const reported = await page.evaluate(() => JSON.parse(localStorage.getItem("reportedPayments") ?? "[]"));
  equal(reported.length, covers.length + 2);
});

test("a line that moves while a link covers the entry is shown on the way back", { timeout: 60_000 }, async () => {
  const { page, follow } = await openSlip();
  await control("switches", { "money.entry": ["late"], "fantasy.lastPick": "line moved" });
  await placeButton(page).click();
  await page.getByText("Submitting entry...").waitFor();
  await follow("deposit");
  await control("clock", { move: 6000, steps: 1 });
  await page.evaluate(() => window.phone?.pressBack());
  await page.getByText("Projections have changed").waitFor();
  deepEqual(await readPayments(), []);
});

test("a browser can't prove a place: the slip says so before anything is entered, and leads to the app", {
  timeout: 60_000,
}, async () => {
  await browser.control("reset", {});
  const visitor = { ...mouse, geolocation: { latitude: 40.3, longitude: -74.5 }, permissions: ["geolocation"] };
  const { page } = await startAs(browser.open, "jordan", {}, visitor);
  await page.getByRole("tab").first().waitFor();
  await page.goto("/entry/demo");
  await page.getByRole("button", { name: "Add lineup" }).click();
  await page.waitForFunction(() => localStorage.getItem("betslip-storage")?.includes('"demo"'));
  await page.goto("/picks/fantasy-pick-slip");
  await page.getByText("Use the Kivo app on your phone").waitFor();
  equal(await placeButton(page).count(), 0);
  const store = page
    .context()
    .waitForEvent("request", (request) => request.url().startsWith("https://apps.apple.com/"));
  await press(page, "Get the Kivo app");
  await store;
});
