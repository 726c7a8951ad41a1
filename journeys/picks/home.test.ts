import { deepEqual } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import type { Locator, Page } from "playwright-core";
import { pressOnceStill } from "../actions.ts";
import { visit } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = visit();

beforeEach(async () => {
  await control("reset", {});
  await control("clock", { running: false });
});

type Judged = { data: { validateEntryOnEntryRules: { gameMode: string; perfectRegularMultiplier: number | null }[] } };

/** Changes the slip, and waits until the bar says what the service makes of it. */
async function change(page: Page, act: () => Promise<void>, picks: number) {
  const judging = page.waitForResponse(
    (response) => !!response.request().postData()?.includes("ValidateEntryWithRules"),
  );
  await act();
  const { data }: Judged = await (await judging).json();
  const perfect = data.validateEntryOnEntryRules.find(({ gameMode }) => gameMode === "PERFECT");
  await page.getByTestId("entrySize").getByText(String(picks), { exact: true }).waitFor();
  if (picks > 1) await page.getByText(`Multiplier: ${perfect?.perfectRegularMultiplier}x`).waitFor();
}

const sides = (tile: Locator) => ({
  more: tile.getByRole("button", { name: /^More than/ }),
  less: tile.getByRole("button", { name: /^Less than/ }),
});

/** Tiles with an ordinary line, each of another team's player. */
async function findTiles(page: Page, count: number) {
  const tiles = [/^More than/, /^Less than/].reduce(
    (found, name) => found.filter({ has: page.getByRole("button", { name }) }),
    // The tabs beside this one may have been drawn, too.
    page.getByTestId(/^listedPlayer-/).filter({ visible: true }),
  );
  await tiles.first().waitFor();
  // A list uses its cells again: what is read at two times may be in another order.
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

test("picks of a league's players stand in the bar with the service's multiplier, however they change", {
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
  // The player's card has his other lines.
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

test("what a lost connection has kept back comes without a touch", { timeout: 90_000 }, async () => {
  const { page } = await open("/services/control");
  const lose = () => page.route("**/fantasy/graphql", (route) => route.abort());
  await lose();
  await startAs(async () => ({ page, faults: [] }), "jordan", { place: "CO" });
  await page.getByRole("button", { name: "Try again" }).waitFor();
  await page.unrouteAll();
  // With the players come the rules, without which nobody can pick.
  await page.waitForResponse((response) => !!response.request().postData()?.includes("EntryRules"));
  const players = page.getByTestId(/^trendingPlayer-/);
  const pick = async (place: number) => {
    await players.nth(place).getByRole("button").last().click();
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
  await page.evaluate(() => window.phone?.openLink("kivopickem://picks/league/MLB/projections"));
  await page.getByRole("button", { name: "Try again" }).waitFor();
  await page.unrouteAll();
  await page
    .getByTestId(/^listedPlayer-/)
    .first()
    .waitFor();
});
