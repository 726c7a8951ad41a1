import { deepEqual, equal } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Locator, Page } from "playwright-core";
import { inFront, openLink, pressWhenStill } from "../actions.ts";
import { desktop, pageWithoutApp, serveClient } from "../client.ts";
import { startAs } from "../startAs.ts";

const { open, controlBackend } = serveClient();

beforeEach(async () => {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
});

type Validation = {
  data: { validateEntryOnEntryRules: { gameMode: string; perfectRegularMultiplier: number | null }[] };
};

/** Presses a pick, and waits until the bar shows the new number of picks and the multiplier that the service returns. */
async function pressPick(page: Page, button: Locator, pickCount: number) {
  const validation = page.waitForResponse(
    (response) => !!response.request().postData()?.includes("ValidateEntryWithRules"),
  );
  await button.click();
  const { data }: Validation = await (await validation).json();
  const perfect = data.validateEntryOnEntryRules.find(({ gameMode }) => gameMode === "PERFECT");
  await page.getByTestId("entrySize").getByText(String(pickCount), { exact: true }).waitFor();
  if (pickCount > 1) await page.getByText(`Multiplier: ${perfect?.perfectRegularMultiplier}x`).waitFor();
}

const moreButton = (parent: Page | Locator) => parent.getByRole("button", { name: /^More than/ });
const lessButton = (parent: Page | Locator) => parent.getByRole("button", { name: /^Less than/ });

/** Finds tiles of players from different teams that have a regular line, with "More" and "Less". */
async function findTiles(page: Page, count: number) {
  const tiles = page
    .getByTestId(/^listedPlayer-/)
    .filter({ visible: true }) // the neighbouring tabs may be rendered, too
    .filter({ has: moreButton(page) })
    .filter({ has: lessButton(page) });
  await tiles.first().waitFor();
  // Players with the same opponent, such as "@ NYK", are from the same team. Reads all tiles at once, because the list
  // recycles them and may change their order.
  const idsByOpponent = await tiles.evaluateAll((elements) =>
    elements.map((tile) => [tile.textContent.match(/(@|vs) [A-Z]+/)?.[0], tile.dataset.testid ?? ""] as const),
  );
  const ids = [...new Map(idsByOpponent).values()].slice(0, count);
  return ids.map((id) => page.getByTestId(id).filter({ visible: true }));
}

/** Returns the stored picks, such as "POINTS LESS". */
const readSlip = (page: Page) =>
  page.evaluate(() => {
    const { state } = JSON.parse(localStorage.getItem("betslip-storage") ?? "{}");
    return state.betslip.map((pick: { projection: { key: string }; outcome: string }) =>
      [pick.projection.key, pick.outcome].join(" "),
    );
  });

test("the pick bar shows the service's multiplier after each change of the picks, and after a reload", {
  timeout: 90_000,
}, async () => {
  const { page, errors } = await startAs(open, "jordan", { place: "CO" });
  await page.getByRole("button", { name: /^NBA/ }).click();
  await page.getByRole("tab", { name: "Projections" }).click();
  await pressWhenStill(page.getByTestId("projectionsChipButton-POINTS"));
  const tiles = await findTiles(page, 3);
  for (const [index, tile] of tiles.entries()) await pressPick(page, moreButton(tile), index + 1);

  const [first, second, third] = tiles;
  await pressPick(page, lessButton(first), 3);
  // Opens the player's card, which has more lines.
  await second.getByText(/^(@|vs) /).click();
  const rebounds = page.getByRole("dialog").getByTestId("projectionRow-REBOUNDS-REGULAR");
  await pressPick(page, moreButton(rebounds), 3);
  await page.getByRole("dialog").waitFor({ state: "detached" });
  // A second press removes the pick.
  await pressPick(page, moreButton(third), 2);

  const slip = ["POINTS LESS", "REBOUNDS MORE"];
  deepEqual(await readSlip(page), slip);
  const multiplier = await page.getByTestId("multiplier-bar").innerText();
  await page.reload();
  await page.getByTestId("multiplier-bar").getByText(multiplier).waitFor();
  deepEqual(await readSlip(page), slip);
  deepEqual(errors, []);
});

test("players, multipliers and leagues load automatically when the connection returns", {
  timeout: 90_000,
}, async () => {
  const opened = await open(pageWithoutApp);
  const { page } = opened;
  const loseConnection = () => page.route("**/fantasy/graphql", (route) => route.abort());
  const restoreConnection = () => page.unrouteAll();
  await loseConnection();
  // Start the app in this page, whose requests already fail.
  await startAs(async () => opened, "jordan", { place: "CO" });
  await page.getByRole("button", { name: "Try again" }).waitFor();
  const rules = page.waitForResponse((response) => !!response.request().postData()?.includes("EntryRules"));
  await restoreConnection();
  await rules; // they come with the players, and picking works only with them
  const players = page.getByTestId(/^trendingPlayer-/);
  const pick = async (playerIndex: number) => {
    await players.nth(playerIndex).getByRole("button").last().click();
    await moreButton(page.getByRole("dialog")).first().click();
    await page.getByRole("dialog").waitFor({ state: "detached" });
  };
  await pick(0);
  await page.getByTestId("entrySize").getByText("1").waitFor();
  await loseConnection();
  await pick(1);
  await page.waitForTimeout(1000); // until the request for the multiplier has failed
  await restoreConnection();
  await page.getByText(/^Multiplier: \d/).waitFor();

  await loseConnection();
  await openLink(page, "kivopickem://picks/league/UFC/projections");
  await page.getByRole("button", { name: "Try again" }).waitFor();
  await restoreConnection();
  const tiles = page.getByTestId(/^listedPlayer-/);
  await tiles.nth(3).waitFor();
  // A fight's start is readable also if it doesn't fit beside the opponent's name.
  const cutOffTexts = await tiles.evaluateAll((elements) =>
    elements
      .flatMap((tile) => [...tile.querySelectorAll("[dir=auto]")])
      .filter(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth)
      .map(({ textContent }) => textContent),
  );
  deepEqual(cutOffTexts, []);
});

test("a league's players begin with the first one after each change of the filter", async () => {
  const launchLink = "kivopickem://picks/league/NBA/players";
  const { page } = await startAs(open, "jordan", { place: "NJ", device: desktop, launchLink });
  const firstPlayer = page.getByText("J. Lockhart").and(inFront(page));
  const pressFilter = (name: string) => page.getByText(name, { exact: true }).and(inFront(page)).first().click();
  await firstPlayer.waitFor();
  await pressFilter("C");
  await firstPlayer.waitFor({ state: "detached" });
  await page.mouse.move(600, 500);
  await page.mouse.wheel(0, 1500);
  await page.waitForTimeout(500); // the list notices the end of scrolling late
  await pressFilter("All");
  await page.waitForTimeout(500); // the list mustn't scroll away again
  equal(await firstPlayer.isVisible(), true);
});

test("the expanded game stays open when an earlier one ends", async () => {
  const launchLink = "kivopickem://picks/league/NBA/games";
  const { page } = await startAs(open, "jordan", { place: "NJ", launchLink });
  const games = page.getByRole("button", { expanded: false }).filter({ hasText: " @ " });
  const expandedGame = page.getByRole("button", { expanded: true });
  await games.filter({ hasText: "MIL @ MIN" }).click();
  await expandedGame.filter({ hasText: "MIL @ MIN" }).waitFor();
  await controlBackend("fantasy/events", { id: "nba-8", status: "FINAL" });
  await page.evaluate(() => window.phone?.toBackground());
  await page.evaluate(() => window.phone?.toForeground());
  await games.filter({ hasText: "MEM @ MIA" }).waitFor({ state: "detached" });
  deepEqual(await expandedGame.allInnerTexts().then((texts) => texts.map((text) => text.split("\n")[0])), [
    "MIL @ MIN",
  ]);
});
