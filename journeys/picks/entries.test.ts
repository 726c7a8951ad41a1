import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import type { Entry } from "../../local-backend/world/picks/entries.ts";
import { openLink, pressBack, regularMoreButtons } from "../actions.ts";
import { serveClient } from "../client.ts";
import { readPayments } from "../demoUsers.ts";
import { startAs } from "../startAs.ts";
import { startWithEntries } from "./startWithEntries.ts";

const { open, controlBackend, readBackend } = serveClient();

test("an open entry updates until it has won, and its screen, card, balance and ledger show the same prize", {
  timeout: 180_000,
}, async () => {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
  const { page, errors } = await startAs(open, "jordan", { place: "NJ" });
  const screen = page.getByRole("main");

  await screen.getByRole("button", { name: /^View Entry/ }).waitFor(); // it opens the slip, which is still empty
  // Players of different leagues can always be combined.
  for (const league of ["NBA", "NHL"]) {
    await openLink(page, `kivopickem://picks/league/${league}/projections`);
    await screen.getByText("Points", { exact: true }).first().click();
    await regularMoreButtons(screen).first().click();
    await page.getByText("Points added").waitFor();
    await page.getByText("Points added").waitFor({ state: "detached" });
    await pressBack(page);
  }
  await screen.getByRole("button", { name: /^View Entry/ }).click();
  await screen.getByRole("button", { name: /^Place entry/ }).click();
  await screen.getByText("has been submitted").waitFor();

  const id = (await readPayments({ readBackend }, "jordan", "entry")).at(-1)?.reference ?? "";
  // Without a change, this only returns the entry.
  const { picks, amount, toWin } = await controlBackend<Entry>("fantasy/entries", { id });
  for (const { eventId } of picks) await controlBackend("fantasy/events", { id: eventId, status: "IN_PROGRESS" });
  await screen.getByRole("button", { name: "View Entry", exact: true }).click();
  await screen.getByText("Submission log").waitFor();

  /** Includes texts for screen readers, such as the labels of icons. */
  const countTexts = async (text: RegExp) => screen.getByText(text).count();
  equal(await countTexts(/^(More|Less)$/), picks.length);

  /** Sets what each pick's player has reached so far, depending on the projection. */
  const setCurrentValues = async (getCurrentValue: (projected: number) => number) => {
    for (const { eventId, player, projection } of picks) {
      const currentValue = getCurrentValue(projection.value ?? 0);
      await controlBackend("fantasy/markets", {
        eventId,
        playerId: player.id,
        key: projection.key,
        change: { currentValue },
      });
      await screen.getByText(String(currentValue), { exact: true }).first().waitFor({ timeout: 20_000 });
    }
  };
  // No other number on the screen ends with .25, so the test can find these.
  await setCurrentValues((projected) => Math.floor(projected / 2) + 0.25);
  await screen.getByText("open", { exact: true }).waitFor();
  await setCurrentValues((projected) => projected + 1.25);
  await screen.getByText("won", { exact: true }).waitFor();
  await screen.getByText(`$${toWin}`, { exact: true }).waitFor();
  equal(await countTexts(/^Won$/), picks.length + 1); // the footer says it, too

  await pressBack(page);
  const startingBalance = 125;
  await page.getByRole("tab", { name: `$${startingBalance - amount + toWin} Account` }).waitFor();
  await page.getByRole("tab", { name: "Entries" }).click();
  await page.getByRole("tab", { name: "Won", exact: true }).click();
  const card = screen.getByTestId(`entry-${id}`);
  await card.getByText(`$${toWin}`, { exact: true }).waitFor();

  const payments = (await readPayments({ readBackend }, "jordan")).filter(({ reference }) => reference === id);
  deepEqual(
    payments.map(({ kind, cents }) => [kind, cents]),
    [
      ["entry", -100 * amount],
      ["entry won", 100 * toWin],
    ],
  );
  deepEqual(errors, []);
});

test("an entry's picks stay in place when the scoreboards arrive", async () => {
  await controlBackend("reset", {});
  const { page, openEntry } = await startWithEntries(open);
  const { promise: responses, resolve: sendScores } = Promise.withResolvers<void>();
  await page.route("**/events/*", async (route) => {
    await responses;
    await route.continue();
  });
  await openEntry("E100002"); // its games are live
  await page.waitForTimeout(500); // until the screen has slid in
  const readPosition = async () => (await page.getByText("Submission log").boundingBox())?.y;
  const position = await readPosition();
  sendScores();
  await page.getByText("Box Score").nth(1).waitFor();
  equal(await readPosition(), position);
});
