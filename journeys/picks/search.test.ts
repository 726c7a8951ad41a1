import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { sharedEntries } from "../../local-backend/world/picks/sharedEntries.ts";
import { pressBack } from "../actions.ts";
import { serveClient } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = serveClient();

/** Returns the last names of the players in the stored slip. */
const readSlip = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const { state } = JSON.parse(localStorage.getItem("betslip-storage") ?? "{}");
    return (state?.betslip ?? []).map((pick: { player: { lastName: string } }) => pick.player.lastName);
  });

test("a user picks a player from the search, and a shared lineup replaces the pick only after confirmation", {
  timeout: 90_000,
}, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  const { page, faults } = await startAs(open, "rich", { place: "CO" });
  const front = page.getByRole("main");
  const press = (name: string | RegExp) => front.getByRole("button", { name, exact: true }).first().click();

  await press("Search for players");
  await front.getByText("Trending NBA Players").waitFor();
  const find = async (query: string, text: string) => {
    await front.getByRole("textbox").fill(query);
    await front.getByTestId("playerRow-0").filter({ hasText: text }).waitFor();
  };
  await front.getByRole("tab", { name: "PGA" }).click();
  await find("esp", "ESP");
  await front.getByRole("tab", { name: "NBA" }).click();
  await find("pg den", "PG, DEN");
  await find("stodd", "E. Stoddard");
  await press(/^More than/);
  await front.getByRole("button", { name: /^More than .* E. Stoddard$/, pressed: true }).waitFor();
  await pressBack(page);

  await press("View all");
  const [lineup] = sharedEntries.filter(({ title }) => title === "The long shot");
  const [moved] = lineup?.entry.picks ?? [];
  await control("fantasy/markets", {
    eventId: moved?.eventId,
    playerId: moved?.player.id,
    key: moved?.projection.key,
    type: moved?.projection.type,
    change: { number: 99.5 },
  });
  await press("Add 5-pick lineup");
  await page.getByRole("button", { name: "Keep lineup" }).click();
  deepEqual(await readSlip(page), ["Stoddard"]);
  await press("Add 5-pick lineup");
  await page.getByRole("button", { name: "Replace lineup" }).click();
  await page.getByText("Projections have changed").waitFor();
  await page.getByText("99.5").waitFor();
  deepEqual((await readSlip(page)).sort(), lineup?.entry.picks.map(({ player }) => player.lastName).sort());
  deepEqual(faults, []);
});
