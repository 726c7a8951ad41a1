import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { visit } from "../preview.ts";

const { open, control } = visit();

type Match = { id: string; game: string; status: string };

const openTab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true }).click();

test("the next pitch takes the place of the last", { timeout: 60_000 }, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  const { page, faults } = await open("/?gallery=eventMarkets");
  await page.getByRole("button", { name: "MLB" }).click();
  await openTab(page, "pitch_by_pitch");
  const ball = page.getByTestId(/^odds-/).last();
  const isFollowed = async () => {
    const { channels } = await control<{ channels: object }>("realtime");
    return Object.keys(channels).some((channel) => channel.endsWith("marketGroup:14"));
  };
  while (!(await isFollowed())) await page.waitForTimeout(50);

  const shown = await page.getByRole("button", { name: / @ .* \(live\)/, pressed: true }).textContent();
  const codes = shown?.match(/\w+/g) ?? [];
  const matches = await control<Match[]>("matches");
  const match = matches.find(
    ({ game }) => game.startsWith("MLB") && codes.slice(0, 2).every((code) => game.includes(code)),
  );
  const last = await ball.getAttribute("data-testid");
  while ((await ball.getAttribute("data-testid")) === last) {
    await control(`matches/${match?.id}`, { seconds: 20 });
    await page.waitForTimeout(100);
  }
  equal(await page.getByRole("button", { name: /^Pitch result, / }).count(), 4);
  deepEqual(faults, []);
});

test("players' markets can fail alone, and come with another try", { timeout: 60_000 }, async () => {
  await control("reset", {});
  await control("switches", { "sportsbook.playerProps": "refused" });
  const { page } = await open("/?gallery=eventMarkets");
  await page
    .getByRole("button", { name: /^Winner, / })
    .first()
    .waitFor();
  await openTab(page, "player_props");
  const again = page.getByRole("button", { name: "Try again" });
  await again.waitFor();
  await control("switches", { "sportsbook.playerProps": "answered" });
  await again.click();
  await page.getByRole("button", { name: "Rebounds", exact: true }).click();
  await page
    .getByRole("button", { name: /^Rebounds: .* or more/ })
    .first()
    .waitFor();
});
