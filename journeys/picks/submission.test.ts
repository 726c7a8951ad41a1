import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import {
  inFront,
  openLink,
  press,
  pressBack,
  pressWithoutSession,
  readReportedPayments,
  waitForNoPendingIntent,
} from "../actions.ts";
import { desktopInNewJersey, serveClient } from "../client.ts";
import { readPayments } from "../demoUsers.ts";
import { startAs } from "../startAs.ts";

const { open, controlBackend, readBackend, sendLateResponses } = serveClient();
const webClient = serveClient("web");

const readEntryPayments = () => readPayments({ readBackend }, "jordan", "entry");

const placeButton = (page: Page) => page.getByTestId("placeEntryBtn");
const waitForPlaceButton = (page: Page) => page.getByRole("button", { name: "Place entry • $5" }).waitFor();

/** Starts the app as jordan, adds a lineup of three players to the slip and opens it. */
async function openSlip() {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false }); // pauses games and lines, but not the time
  const { page, errors } = await startAs(open, "jordan", { place: "NJ" });
  const follow = (link: string) => openLink(page, `kivopickem://${link}`);
  await page.getByRole("tab").first().waitFor();
  await follow("entry/demo");
  await press(page, "Add lineup");
  await page.waitForFunction(() => localStorage.getItem("betslip-storage")?.includes('"demo"'));
  await follow("picks/fantasy-pick-slip");
  await waitForPlaceButton(page);
  return { page, errors, follow };
}

const readSlip = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem("betslip-storage") ?? "{}").state);

test("an entry that was being placed when the app closed is found again, and not placed twice", {
  timeout: 90_000,
}, async () => {
  const { page, errors, follow } = await openSlip();
  await controlBackend("switches", { "fantasy.createEntry": "always processing" });
  await placeButton(page).dblclick();
  await page.getByText("Submitting entry...").waitFor();
  while ((await readEntryPayments()).length === 0) await page.waitForTimeout(50);
  await page.reload();
  await page.getByRole("tab").first().waitFor();
  await follow("picks/fantasy-pick-slip");
  await waitForPlaceButton(page);
  await placeButton(page).click();
  await page.getByText("Submitting entry...").waitFor();
  const [payment] = await readEntryPayments();
  await controlBackend("fantasy/entries", { id: payment?.reference, state: "ACCEPTED" });

  await page.getByText("3-pick entry to win $15").waitFor();
  deepEqual(
    (await readEntryPayments()).map(({ cents }) => cents),
    [-500],
  );
  await pressBack(page);
  await page.getByRole("button", { name: "Reuse lineup" }).waitFor();
  // The picks stay for another entry, but the chosen amount does not.
  const { betslip, plays } = await readSlip(page);
  equal(betslip.length, 3);
  equal(plays.DYNAMIC.amount, undefined);
  deepEqual(errors, []);
});

/** Opens a link as soon as the message shows. Runs in the page, because a call by Playwright may come too late. */
async function leaveBeforeRead() {
  while (!document.body.textContent?.includes("has been submitted!")) await new Promise(requestAnimationFrame);
  window.phone?.openLink("kivopickem://deposit");
}

test("the outcome of an entry shows and is reported once, whatever interrupts it, and then the same lineup can be placed again", {
  timeout: 150_000,
}, async () => {
  const { page, follow } = await openSlip();
  const submitted = page.getByText("3-pick entry to win $15");
  await pressWithoutSession(page, "Place entry • $5", controlBackend);
  deepEqual(await readEntryPayments(), []);

  let placedCount = 0;
  /**
   * Places an entry, and waits until it is paid. By default, its response is still delayed then. The list with one "late" delays
   * only the next response.
   */
  async function placeEntry(switches: object = { "money.entry": ["late"] }) {
    await waitForPlaceButton(page);
    await controlBackend("switches", switches);
    await press(page, "Place entry • $5");
    placedCount += 1;
    while ((await readEntryPayments()).length < placedCount) await page.waitForTimeout(50);
  }

  const interruptions = [
    () => follow("deposit").then(sendLateResponses),
    () => follow("picks/home").then(sendLateResponses),
    () => sendLateResponses().then(() => page.evaluate(leaveBeforeRead)),
    () => page.reload(),
  ];
  for (const interrupt of interruptions) {
    await placeEntry();
    await interrupt();
    await follow("picks/home");
    await submitted.waitFor();
    // The message shows over the home, but its button still returns to the slip.
    await press(page, "Reuse lineup");
  }

  // The entry is rejected after the user has gone to the sportsbook, where the balance is $100.
  await waitForPlaceButton(page);
  await controlBackend("switches", { "money.entry": ["late"], "fantasy.createEntry": "refused 101" });
  await press(page, "Place entry • $5");
  await page.getByText("Submitting entry...").waitFor();
  await follow("sbk/home");
  await sendLateResponses();
  await press(page, "Try again");
  await page.getByText("$105").and(inFront(page)).waitFor();
  await controlBackend("switches", { "fantasy.createEntry": "accepted" });

  // The response is lost, and at first the app can't read the list of entries to find out the outcome.
  await placeEntry({ "money.entry": ["lost after effect"], "fantasy.listEntries": "broken" });
  await page.getByText("Your entry may have been placed").waitFor();
  await controlBackend("switches", { "fantasy.listEntries": "fine" });
  await submitted.waitFor();
  await press(page, "Reuse lineup");

  // The slip already contains another lineup when the outcome shows.
  await placeEntry();
  await page.evaluate(() => {
    const stored = JSON.parse(localStorage.getItem("betslip-storage") ?? "{}");
    stored.state.betslip.shift();
    localStorage.setItem("betslip-storage", JSON.stringify(stored));
  });
  await page.reload();
  await submitted.waitFor();
  await press(page, "Reuse lineup");
  await press(page, "Keep lineup");
  await press(page, "Done");
  await page.getByRole("tab").first().waitFor();
  equal((await readSlip(page)).betslip.length, 2);

  equal((await readEntryPayments()).length, placedCount);
  await waitForNoPendingIntent(page);
  equal((await readReportedPayments(page)).length, placedCount);
});

test("a line that changes while a link covers the submission shows when the user returns", {
  timeout: 60_000,
}, async () => {
  const { page, follow } = await openSlip();
  await controlBackend("switches", { "money.entry": ["late"], "fantasy.lastPick": "line moved" });
  await placeButton(page).click();
  await page.getByText("Submitting entry...").waitFor();
  await follow("deposit");
  await sendLateResponses();
  await pressBack(page);
  await page.getByText("Projections have changed").waitFor();
  deepEqual(await readEntryPayments(), []);
});

test("in a browser, which can't verify the location, the slip links to the phone app instead of placing an entry", {
  timeout: 60_000,
}, async () => {
  await webClient.controlBackend("reset", {});
  const { page } = await startAs(webClient.open, "jordan", { device: desktopInNewJersey });
  await page.getByRole("tab").first().waitFor();
  await page.goto("/entry/demo");
  await page.getByRole("button", { name: "Add lineup" }).click();
  await page.waitForFunction(() => localStorage.getItem("betslip-storage")?.includes('"demo"'));
  await page.goto("/picks/fantasy-pick-slip");
  await page.getByText("Use the Kivo app on your phone").waitFor();
  equal(await placeButton(page).count(), 0);
  const appStoreRequest = page
    .context()
    .waitForEvent("request", (request) => request.url().startsWith("https://apps.apple.com/"));
  await press(page, "Get the Kivo app");
  await appStoreRequest;
});
