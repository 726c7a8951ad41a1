import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { serveClient } from "../preview.ts";

const { open, control } = serveClient();

type Match = { id: string; game: string; status: string };

const openTab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true }).click();

test("the markets of the next pitch replace those of the last one, also after the connection was lost", {
  timeout: 60_000,
}, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  const { page, faults } = await open("/?gallery=eventMarkets&alone");
  await page.getByRole("button", { name: "MLB" }).click();
  await openTab(page, "pitch_by_pitch");
  const lastOption = page.getByTestId(/^odds-/).last();
  const isSubscribed = async () => {
    const { channels } = await control<{ channels: object }>("realtime");
    return Object.keys(channels).some((channel) => channel.endsWith("marketGroup:14"));
  };
  while (!(await isSubscribed())) await page.waitForTimeout(50);

  const shown = await page.getByRole("button", { name: / @ .* \(live\)/, pressed: true }).textContent();
  const codes = shown?.match(/\w+/g) ?? [];
  const matches = await control<Match[]>("matches");
  const match = matches.find(
    ({ game }) => game.startsWith("MLB") && codes.slice(0, 2).every((code) => game.includes(code)),
  );
  /** Advances the game until an inning is being played, so that there is a next pitch. */
  const advanceToNextPitch = async () => {
    type Details = { sport_specific: { current_inning: number; inning_details: Record<number, { status: string }> } };
    let inning: string | undefined;
    while (!/TOP|BOTTOM/.test(inning ?? "")) {
      const { sport_specific } = await control<Details>(`matches/${match?.id}`, { seconds: 60 });
      inning = sport_specific.inning_details[sport_specific.current_inning]?.status;
    }
  };
  const waitForNext = (last: string | null) =>
    page.waitForFunction(
      (id) => [...document.querySelectorAll("[data-testid^=odds-]")].at(-1)?.getAttribute("data-testid") !== id,
      last,
    );
  const first = await lastOption.getAttribute("data-testid");
  await advanceToNextPitch();
  await waitForNext(first);
  equal(await page.getByRole("button", { name: /^Pitch result, / }).count(), 4);
  deepEqual(faults, []);

  // The service doesn't repeat the updates that were sent while the connection was lost.
  const second = await lastOption.getAttribute("data-testid");
  await page.context().setOffline(true);
  await control("realtime/drop", {});
  await advanceToNextPitch();
  await page.context().setOffline(false);
  await waitForNext(second);
});

test("if only the players' markets fail to load, the user can try again", { timeout: 60_000 }, async () => {
  await control("reset", {});
  await control("switches", { "sportsbook.playerProps": "refused" });
  const { page } = await open("/?gallery=eventMarkets&alone");
  await page
    .getByRole("button", { name: /^Winner, / })
    .first()
    .waitFor();
  await openTab(page, "player_props");
  const again = page.getByRole("button", { name: "Try again" });
  await again.waitFor();
  await control("switches", { "sportsbook.playerProps": "fine" });
  await again.click();
  await page.getByRole("button", { name: "Rebounds", exact: true }).click();
  await page
    .getByRole("button", { name: /^Rebounds: .* or more/ })
    .first()
    .waitFor();
});
