import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { serveClient } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = serveClient();
test("a featured bet adds all of its legs to the slip, also after one of them was removed", {
  timeout: 60_000,
}, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  await control("switches", { "sportsbook.featuredBets": "with unusual ones" });
  const { page, faults } = await startAs(open, "jordan", { place: "IA" });
  await page.getByRole("button", { name: "Featured bets" }).click();
  const inFront = page.locator(":not([inert] *)");
  const bet = page.getByRole("button", { name: /^Two winners, / }).and(inFront);
  const bar = (count: number) => page.getByRole("button", { name: `View Bets ${count}` }).and(inFront);
  const price = await bet.innerText();
  await bet.click();
  await bar(2).click();
  await page.getByText(price, { exact: true }).and(inFront).waitFor();
  await page.getByRole("tab", { name: "Singles" }).click();
  await page
    .getByRole("button", { name: /^Remove / })
    .first()
    .click();
  await page.getByRole("button", { name: "Close" }).and(inFront).click();
  await bar(1).waitFor();
  await bet.click();
  await bar(2).waitFor();
  deepEqual(faults, []);

  await page
    .getByRole("button", { name: /^Both can't win, / })
    .and(inFront)
    .click();
  await page.getByRole("button", { name: "Don't Add" }).click();
  await bar(2).waitFor();
});

test("featured bets disappear when their game ends, also while the app is in the background", {
  timeout: 60_000,
}, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  const { page, faults } = await startAs(open, "jordan", { place: "IA" });
  await page.getByRole("button", { name: "Featured bets" }).click();
  const games = page.getByTestId("comboCardEventDetails").and(page.locator(":not([inert] *)"));
  /** Ends a live game, and returns the elements that show it. */
  const endOne = async () => {
    const score = /\w+ \d+ @ \w+ \d+/.exec(await games.filter({ hasText: /\d @ / }).first().innerText())?.[0] ?? "";
    const matches = await control<{ id: string; game: string }[]>("matches");
    await control(`matches/${matches.find(({ game }) => game.endsWith(score))?.id}`, { until: "end" });
    return games.filter({ hasText: new RegExp(score.replace(/\d+/g, "\\d+")) });
  };
  const ended = await endOne();
  await ended.first().waitFor({ state: "detached" });

  await page.evaluate(() => window.phone?.toBackground());
  await control("switches", { "realtime.connection": "refused" });
  await control("realtime/drop", {});
  const endedInBackground = await endOne();
  await page.evaluate(() => window.phone?.toForeground());
  await endedInBackground.first().waitFor({ state: "detached" });
  await games.first().waitFor();
  deepEqual(faults, []);
});

test("the lobby loads automatically once the sportsbook responds again", { timeout: 60_000 }, async () => {
  await control("reset", {});
  await control("switches", { "sportsbook.catalogue": "refused", "sportsbook.featuredBets": "refused" });
  const { page } = await startAs(open, "jordan", { place: "IA" });
  await page.getByRole("button", { name: "Try again" }).waitFor();
  await control("switches", { "sportsbook.catalogue": "fine", "sportsbook.featuredBets": "fine" });
  await page.getByRole("button", { name: /^Live \d+ Games/ }).waitFor({ timeout: 10_000 });
  await page.getByRole("button", { name: "Featured bets" }).waitFor();
  await page
    .getByRole("button", { name: /^Winner, / })
    .first()
    .waitFor();
});

test("in a state without featured games, the lobby shows the leagues and no loading placeholders", {
  timeout: 60_000,
}, async () => {
  await control("reset", {});
  await control("switches", { "states.sportsbook": "plain" });
  const { page } = await startAs(open, "jordan", { place: "IA" });
  await page.getByRole("button", { name: /^NBA \d+ Games/ }).waitFor();
  // A placeholder would show after half a second.
  await page.waitForTimeout(1000);
  equal(await page.locator("[aria-busy=true]").count(), 0);
  equal(await page.getByRole("button", { name: /^Live|^Featured/ }).count(), 0);
});
