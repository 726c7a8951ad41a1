import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { visit } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = visit();
test("a ready-made bet joins the slip whole, and again after one of its legs has left", {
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

test("ready-made bets go with their game, also one that ended while the app was away", {
  timeout: 60_000,
}, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  const { page, faults } = await startAs(open, "jordan", { place: "IA" });
  await page.getByRole("button", { name: "Featured bets" }).click();
  const games = page.getByTestId("comboCardEventDetails").and(page.locator(":not([inert] *)"));
  /** Plays to its end a game that is on, and gives what shows it. */
  const endOne = async () => {
    const score = /\w+ \d+ @ \w+ \d+/.exec(await games.filter({ hasText: /\d @ / }).first().innerText())?.[0] ?? "";
    const matches = await control<{ id: string; game: string }[]>("matches");
    await control(`matches/${matches.find(({ game }) => game.endsWith(score))?.id}`, { until: "end" });
    return games.filter({ hasText: new RegExp(score.replace(/\d+/g, "\\d+")) });
  };
  const played = await endOne();
  await played.first().waitFor({ state: "detached" });

  await page.evaluate(() => window.phone?.toBackground());
  await control("switches", { "realtime.connection": "refused" });
  await control("realtime/drop", {});
  const missed = await endOne();
  await page.evaluate(() => window.phone?.toForeground());
  await missed.first().waitFor({ state: "detached" });
  await games.first().waitFor();
  deepEqual(faults, []);
});

test("the lobby comes back by itself once the sportsbook answers again", { timeout: 60_000 }, async () => {
  await control("reset", {});
  await control("switches", { "sportsbook.catalogue": "refused", "sportsbook.featuredBets": "refused" });
  const { page } = await startAs(open, "jordan", { place: "IA" });
  await page.getByRole("button", { name: "Try again" }).waitFor();
  await control("switches", { "sportsbook.catalogue": "answered", "sportsbook.featuredBets": "answered" });
  await page.getByRole("button", { name: /^Live \d+ Games/ }).waitFor({ timeout: 10_000 });
  await page.getByRole("button", { name: "Featured bets" }).waitFor();
  await page
    .getByRole("button", { name: /^Winner, / })
    .first()
    .waitFor();
});

test("a state that puts no game first has a lobby with the ways to its leagues, and nobody waits for more", {
  timeout: 60_000,
}, async () => {
  await control("reset", {});
  await control("switches", { "states.sportsbook": "plain" });
  const { page } = await startAs(open, "jordan", { place: "IA" });
  await page.getByRole("button", { name: /^NBA \d+ Games/ }).waitFor();
  // A wait shows after half a second.
  await page.waitForTimeout(1000);
  equal(await page.locator("[aria-busy=true]").count(), 0);
  equal(await page.getByRole("button", { name: /^Live|^Featured/ }).count(), 0);
});
