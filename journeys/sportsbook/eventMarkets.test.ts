import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { serveClient } from "../client.ts";

const { open, controlBackend, readBackend } = serveClient();

type Match = { id: string; game: string; status: string };

/** The id of the category "pitch_by_pitch" in the channels of the realtime service. */
const PITCH_BY_PITCH = 14;

const openTab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true }).click();

test("the markets of the next pitch replace those of the last one, also after the connection was lost", {
  timeout: 60_000,
}, async () => {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
  const { page, errors } = await open("/?gallery=eventMarkets&withoutMenu");
  await page.getByRole("button", { name: "MLB" }).click();
  await openTab(page, "pitch_by_pitch");
  const lastOption = page.getByTestId(/^odds-/).last();
  const isSubscribed = async () => {
    const { channels } = await readBackend<{ channels: object }>("realtime");
    return Object.keys(channels).some((channel) => channel.endsWith(`marketGroup:${PITCH_BY_PITCH}`));
  };
  while (!(await isSubscribed())) await page.waitForTimeout(50);

  // The selected game's button, such as "BOS @ NYY (live)".
  const selectedGame = await page.getByRole("button", { name: / @ .* \(live\)/, pressed: true }).textContent();
  const [away = "", home = ""] = selectedGame?.match(/\w+/g) ?? [];
  const matches = await readBackend<Match[]>("matches");
  const match = matches.find(({ game }) => game.startsWith("MLB") && game.includes(away) && game.includes(home));
  /** Advances the game until an inning is being played, so that there is a next pitch. */
  const advanceToNextPitch = async () => {
    type Details = { sport_specific: { current_inning: number; inning_details: Record<number, { status: string }> } };
    let inning: string | undefined;
    while (!/TOP|BOTTOM/.test(inning ?? "")) {
      const { sport_specific } = await controlBackend<Details>(`matches/${match?.id}`, { seconds: 60 });
      inning = sport_specific.inning_details[sport_specific.current_inning]?.status;
    }
  };
  const readLastOption = () => lastOption.getAttribute("data-testid");
  const waitForOtherOptions = (previousLastOption: string | null) =>
    page.waitForFunction(
      (testId) => [...document.querySelectorAll("[data-testid^=odds-]")].at(-1)?.getAttribute("data-testid") !== testId,
      previousLastOption,
    );
  const optionOfFirstPitch = await readLastOption();
  await advanceToNextPitch();
  await waitForOtherOptions(optionOfFirstPitch);
  equal(await page.getByRole("button", { name: /^Pitch result, / }).count(), 4);
  deepEqual(errors, []);

  // The service doesn't repeat the updates that were sent while the connection was lost.
  const optionOfSecondPitch = await readLastOption();
  await page.context().setOffline(true);
  await controlBackend("realtime/drop", {});
  await advanceToNextPitch();
  await page.context().setOffline(false);
  await waitForOtherOptions(optionOfSecondPitch);
});

test("if only the players' markets fail to load, the user can try again", { timeout: 60_000 }, async () => {
  await controlBackend("reset", {});
  await controlBackend("switches", { "sportsbook.playerProps": "refused" });
  const { page } = await open("/?gallery=eventMarkets&withoutMenu");
  await page
    .getByRole("button", { name: /^Winner, / })
    .first()
    .waitFor();
  await openTab(page, "player_props");
  const tryAgain = page.getByRole("button", { name: "Try again" });
  await tryAgain.waitFor();
  await controlBackend("switches", { "sportsbook.playerProps": "fine" });
  const rebounds = page.getByRole("button", { name: "Rebounds", exact: true });
  // If the page is just repeating the request on its own, the back end still refuses that one, and the user has to press again.
  while (!(await rebounds.isVisible())) {
    await tryAgain.click({ timeout: 500 }).catch(() => {});
    await page.waitForTimeout(500);
  }
  await rebounds.click();
  await page
    .getByRole("button", { name: /^Rebounds: .* or more/ })
    .first()
    .waitFor();
});
