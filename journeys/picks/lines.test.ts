import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import { serveClient } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = serveClient();

test("lines that changed while the connection was lost update automatically when it returns", {
  timeout: 90_000,
}, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  const { page, faults } = await startAs(open, "rich", {});
  await page.goto("/?gallery=lines&alone");
  const player = page
    .getByTestId(/^line-/)
    .filter({ hasText: " of " })
    .first();
  const playerId = (await player.getAttribute("data-testid"))?.slice("line-".length);
  const key = (
    await page
      .getByTestId(/^projectionsChipButton-/)
      .first()
      .getAttribute("data-testid")
  )?.split("-")[1];
  const move = (number: number) =>
    control("fantasy/markets", { eventId: "mlb-1", playerId, key, change: { number, currentValue: 7 } });
  const shows = (number: number) => player.filter({ hasText: `7 of ${number}` }).waitFor({ timeout: 20_000 });

  await move(41.5);
  await shows(41.5);
  await control("switches", { "fantasy.subscriptions": "refused" });
  await control("fantasy/drop", {});
  await move(42.5);
  await page.waitForTimeout(3000);
  await control("switches", { "fantasy.subscriptions": "accepted" });
  await shows(42.5);
  await move(43.5);
  await shows(43.5);
  deepEqual(
    faults.filter((fault) => !fault.includes("WebSocket")),
    [],
  );
});
