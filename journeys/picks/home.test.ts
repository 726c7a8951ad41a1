import { deepEqual } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Locator, Page } from "playwright-core";
import { openLink, pressOnceStill } from "../actions.ts";
import { serveClient } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = serveClient();

beforeEach(async () => {
  await control("reset", {});
  await control("clock", { running: false });
});

type Validation = {
  data: { validateEntryOnEntryRules: { gameMode: string; perfectRegularMultiplier: number | null }[] };
};

/** Changes the slip, and waits until the bar shows the multiplier that the service returns. */
async function change(page: Page, act: () => Promise<void>, picks: number) {
  const validation = page.waitForResponse(
    (response) => !!response.request().postData()?.includes("ValidateEntryWithRules"),
  );
  await act();
  const { data }: Validation = await (await validation).json();
  const perfect = data.validateEntryOnEntryRules.find(({ gameMode }) => gameMode === "PERFECT");
  await page.getByTestId("entrySize").getByText(String(picks), { exact: true }).waitFor();
  if (picks > 1) await page.getByText(`Multiplier: ${perfect?.perfectRegularMultiplier}x`).waitFor();
}

const sides = (tile: Locator) => ({
  more: tile.getByRole("button", { name: /^More than/ }),
  less: tile.getByRole("button", { name: /^Less than/ }),
});

/** Finds tiles of players in different games that have a regular line with both sides. */
async function findTiles(page: Page, count: number) {
  const tiles = [/^More than/, /^Less than/].reduce(
    (found, name) => found.filter({ has: page.getByRole("button", { name }) }),
    // The neighbouring tabs may be rendered, too.
    page.getByTestId(/^listedPlayer-/).filter({ visible: true }),
  );
  await tiles.first().waitFor();
  // Reads all cells at once, because the list recycles them and may change their order.
  const found = await tiles.evaluateAll((cells) =>
    cells.map((cell) => [cell.textContent.match(/(@|vs) [A-Z]+/)?.[0], cell.dataset.testid ?? ""] as const),
  );
  return [...new Map(found).values()].slice(0, count).map((id) => page.getByTestId(id).filter({ visible: true }));
}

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
  const { page, faults } = await startAs(open, "jordan", { place: "CO" });
  await page.getByRole("button", { name: /^NBA/ }).click();
  await page.getByRole("tab", { name: "Projections" }).click();
  await pressOnceStill(page.getByTestId("projectionsChipButton-POINTS"));
  const tiles = await findTiles(page, 3);
  for (const [index, tile] of tiles.entries()) await change(page, () => sides(tile).more.click(), index + 1);

  const [first, second, third] = tiles;
  await change(page, () => sides(first).less.click(), 3);
  // Opens the player's card, which has more lines.
  await second.getByText(/^(@|vs) /).click();
  const rebounds = page.getByRole("dialog").getByTestId("projectionRow-REBOUNDS-REGULAR");
  await change(page, () => sides(rebounds).more.click(), 3);
  await page.getByRole("dialog").waitFor({ state: "detached" });
  await change(page, () => sides(third).more.click(), 2);

  const slip = ["POINTS LESS", "REBOUNDS MORE"];
  deepEqual(await readSlip(page), slip);
  const multiplier = await page.getByTestId("multiplier-bar").innerText();
  await page.reload();
  await page.getByTestId("multiplier-bar").getByText(multiplier).waitFor();
  deepEqual(await readSlip(page), slip);
  deepEqual(faults, []);
});

test("players, multipliers and leagues load automatically when the connection returns", {
  timeout: 90_000,
}, async () => {
  const { page } = await open("/services/control");
  const lose = () => page.route("**/fantasy/graphql", (route) => route.abort());
  await lose();
  await startAs(async () => ({ page, faults: [] }), "jordan", { place: "CO" });
  await page.getByRole("button", { name: "Try again" }).waitFor();
  await page.unrouteAll();
  // Picking works only once the rules have loaded, which come with the players.
  await page.waitForResponse((response) => !!response.request().postData()?.includes("EntryRules"));
  const players = page.getByTestId(/^trendingPlayer-/);
  const pick = async (playerIndex: number) => {
    await players.nth(playerIndex).getByRole("button").last().click();
    await sides(page.getByRole("dialog")).more.first().click();
    await page.getByRole("dialog").waitFor({ state: "detached" });
  };
  await pick(0);
  await page.getByTestId("entrySize").getByText("1").waitFor();
  await lose();
  await pick(1);
  await page.waitForTimeout(1000);
  await page.unrouteAll();
  await page.getByText(/^Multiplier: \d/).waitFor();

  await lose();
  await openLink(page, "kivopickem://picks/league/MLB/projections");
  await page.getByRole("button", { name: "Try again" }).waitFor();
  await page.unrouteAll();
  await page
    .getByTestId(/^listedPlayer-/)
    .first()
    .waitFor();
});
