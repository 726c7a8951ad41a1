import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import { serveClient } from "../client.ts";
import { startAs } from "../startAs.ts";

const { open, controlBackend } = serveClient();

test("lines that changed while the connection was lost update automatically when it returns", {
  timeout: 90_000,
}, async () => {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
  const { page, errors } = await startAs(open, "rich");
  await page.goto("/?gallery=lines&withoutMenu");
  // The first player with a line, for example "- of 4.5".
  const line = page
    .getByTestId(/^line-/)
    .filter({ hasText: " of " })
    .first();
  const playerId = (await line.getAttribute("data-testid"))?.slice("line-".length);
  const chip = page.getByTestId(/^projectionsChipButton-/).first();
  const key = (await chip.getAttribute("data-testid"))?.slice("projectionsChipButton-".length);
  const changeLine = (number: number) =>
    controlBackend("fantasy/markets", { eventId: "mlb-1", playerId, key, change: { number, currentValue: 7 } });
  const waitForLine = (number: number) => line.filter({ hasText: `7 of ${number}` }).waitFor({ timeout: 20_000 });

  await changeLine(41.5);
  await waitForLine(41.5);
  await controlBackend("switches", { "fantasy.subscriptions": "refused" });
  await controlBackend("fantasy/drop-connections", {});
  await changeLine(42.5);
  await page.waitForTimeout(3000); // until the app has tried to reconnect in vain
  await controlBackend("switches", { "fantasy.subscriptions": "accepted" });
  await waitForLine(42.5);
  await changeLine(43.5);
  await waitForLine(43.5);
  deepEqual(
    errors.filter((error) => !error.includes("WebSocket")),
    [],
  );
});
