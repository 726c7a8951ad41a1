import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import type { LedgerLine } from "../../local-backend/core/ledger.ts";
import type { Entry } from "../../local-backend/world/picks/entries.ts";
import { openLink, pressBack } from "../actions.ts";
import { serveClient } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = serveClient();

test("an open entry updates until it has won, and its screen, card, balance and ledger show the same prize", {
  timeout: 180_000,
}, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  const { page, faults } = await startAs(open, "jordan", { place: "NJ" });
  const front = page.getByRole("main");

  await front.getByRole("button", { name: /^View Entry/ }).waitFor();
  const regular = front.locator("xpath=//button[.='More'][../../*/button[.='Less']]");
  // Players of different leagues can always be combined.
  for (const league of ["NBA", "NHL"]) {
    await openLink(page, `kivopickem://picks/league/${league}/projections`);
    await front.getByText("Points", { exact: true }).first().click();
    await regular.first().click();
    await page.getByText("Points added").waitFor();
    await page.getByText("Points added").waitFor({ state: "detached" });
    await pressBack(page);
  }
  await front.getByRole("button", { name: /^View Entry/ }).click();
  await front.getByRole("button", { name: /^Place entry/ }).click();
  await front.getByText("has been submitted").waitFor();

  const [placed] = (await control<LedgerLine[]>("ledger")).filter(({ kind }) => kind === "entry").slice(-1);
  const id = placed?.reference ?? "";
  const { picks, amount, toWin } = await control<Entry>("fantasy/entries", { id });
  for (const { eventId } of picks) await control("fantasy/events", { id: eventId, status: "IN_PROGRESS" });
  await front.getByRole("button", { name: "View Entry", exact: true }).click();
  await front.getByText("Submission log").waitFor();

  /** Counts the picks' marks by their labels for screen readers. */
  const countMarks = async (names: RegExp) => front.getByText(names).count();
  equal(await countMarks(/^(More|Less)$/), picks.length);

  /** Sets the current value of each pick's player. */
  const setCurrentValues = async (currentValueOf: (line: number) => number) => {
    for (const { eventId, player, projection } of picks) {
      const currentValue = currentValueOf(projection.value ?? 0);
      await control("fantasy/markets", { eventId, playerId: player.id, key: projection.key, change: { currentValue } });
      // If the update arrives before the screen subscribes, the value shows only with the next poll, after half a minute.
      await front.getByText(String(currentValue), { exact: true }).first().waitFor({ timeout: 20_000 });
    }
  };
  await setCurrentValues((line) => Math.floor(line / 2) + 0.25);
  await front.getByText("open", { exact: true }).waitFor();
  await setCurrentValues((line) => line + 1.25);
  await front.getByText("won", { exact: true }).waitFor();
  await front.getByText(`$${toWin}`, { exact: true }).waitFor();
  equal(await countMarks(/^Won$/), picks.length + 1); // the entry has a mark, too

  await pressBack(page);
  const balance = `$${125 - amount + toWin}`;
  await page.getByRole("tab", { name: `${balance} Account` }).waitFor();
  await page.getByRole("tab", { name: "Entries" }).click();
  await page.getByRole("tab", { name: "Won", exact: true }).click();
  const card = front.getByTestId(`entry-${id}`);
  await card.getByText(`$${toWin}`, { exact: true }).waitFor();

  const moved = (await control<LedgerLine[]>("ledger")).filter(({ reference }) => reference === id);
  deepEqual(
    moved.map(({ kind, cents }) => [kind, cents]),
    [
      ["entry", -100 * amount],
      ["entry won", 100 * toWin],
    ],
  );
  equal(faults.filter((fault) => !fault.includes("404")).join(), "");
});
