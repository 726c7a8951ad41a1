import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { inFront } from "../actions.ts";
import { serveClient } from "../client.ts";
import { startAs } from "../startAs.ts";

const { open, controlBackend, readBackend } = serveClient();

test("a featured bet adds all of its legs to the slip, also after one of them was removed", {
  timeout: 60_000,
}, async () => {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
  await controlBackend("switches", { "sportsbook.featuredBets": "with unusual ones" });
  const { page, errors } = await startAs(open, "jordan", { place: "IA" });
  await page.getByRole("button", { name: "Featured bets" }).click();
  const bet = page.getByRole("button", { name: /^Two winners, / }).and(inFront(page));
  const slipButton = (betCount: number) =>
    page.getByRole("button", { name: `View Bets ${betCount}` }).and(inFront(page));
  const odds = await bet.innerText();
  await bet.click();
  await slipButton(2).click();
  await page.getByText(odds, { exact: true }).and(inFront(page)).waitFor();
  await page.getByRole("tab", { name: "Singles" }).click();
  await page
    .getByRole("button", { name: /^Remove / })
    .first()
    .click();
  await page.getByRole("button", { name: "Close" }).and(inFront(page)).click();
  await slipButton(1).waitFor();
  await bet.click();
  await slipButton(2).waitFor();
  deepEqual(errors, []);

  await page
    .getByRole("button", { name: /^Both can't win, / })
    .and(inFront(page))
    .click();
  await page.getByRole("button", { name: "Don't Add" }).click();
  await slipButton(2).waitFor();
});

test("featured bets disappear when their game has ended, also in the background", {
  timeout: 60_000,
}, async () => {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
  const { page, errors } = await startAs(open, "jordan", { place: "IA" });
  await page.getByRole("button", { name: "Featured bets" }).click();
  const games = page.getByTestId("comboCardEventDetails").and(inFront(page));
  /** Ends the first live game, and returns the elements that show it. */
  const endLiveGame = async () => {
    // Live games have scores, such as "BOS 54 @ NYK 61".
    const cardText = await games.filter({ hasText: /\d @ / }).first().innerText();
    const [, away, home] = /(\w+) \d+ @ (\w+) \d+/.exec(cardText) ?? [];
    const thisGame = new RegExp(`\\b${away} \\d+ @ ${home} \\d+`);
    const matches = await readBackend<{ id: string; game: string; status: string }[]>("matches");
    const match = matches.find(({ game, status }) => status === "LIVE" && thisGame.test(game));
    await controlBackend(`matches/${match?.id}`, { until: "end" });
    return games.filter({ hasText: thisGame });
  };
  const endedGame = await endLiveGame();
  await endedGame.first().waitFor({ state: "detached" });

  await page.evaluate(() => window.phone?.toBackground());
  await controlBackend("switches", { "realtime.connection": "refused" });
  await controlBackend("realtime/drop", {});
  const endedInBackground = await endLiveGame();
  await page.evaluate(() => window.phone?.toForeground());
  await endedInBackground.first().waitFor({ state: "detached" });
  await games.first().waitFor();
  deepEqual(errors, []);
});

test("the lobby loads automatically once the sportsbook responds again", { timeout: 60_000 }, async () => {
  await controlBackend("reset", {});
  await controlBackend("switches", { "sportsbook.catalogue": "refused", "sportsbook.featuredBets": "refused" });
  const { page } = await startAs(open, "jordan", { place: "IA" });
  await page.getByRole("button", { name: "Try again" }).waitFor();
  await controlBackend("switches", { "sportsbook.catalogue": "fine", "sportsbook.featuredBets": "fine" });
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
  await controlBackend("reset", {});
  await controlBackend("switches", { "states.sportsbook": "plain" });
  const { page } = await startAs(open, "jordan", { place: "IA" });
  await page.getByRole("button", { name: /^NBA \d+ Games/ }).waitFor();
  // A placeholder would show after half a second.
  await page.waitForTimeout(1000);
  equal(await page.locator("[aria-busy=true]").count(), 0);
  equal(await page.getByRole("button", { name: /^Live|^Featured/ }).count(), 0);
});
