import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import { pressBack } from "../actions.ts";
import { serveClient } from "../preview.ts";
import { startWithEntries } from "./startWithEntries.ts";

const { open, control } = serveClient();

test("leaderboards show the player's own rank, and going back from them returns to the entry", {
  timeout: 60_000,
}, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  const { page, faults, openEntry } = await startWithEntries(open);
  const view = page.getByRole("button", { name: "View leaderboard" });
  const back = () => pressBack(page);
  const boards = page.getByRole("heading", { name: "Leaderboards" });
  const first = page.getByTestId("leaderboard-row-0").first();
  await openEntry("E100003");

  for (const points of [0, 500]) {
    if (points) await control("fantasy/entries", { id: "E100003", points });
    await page.waitForTimeout(500);
    await view.click();
    await boards.waitFor();
    if (points) await first.getByText("You (3)").waitFor();
    await page.getByRole("button", { name: "More info" }).click();
    await boards.waitFor({ state: "detached" });
    await back();
    await boards.waitFor();
    await back();
    await boards.waitFor({ state: "detached" });
    await page.getByText("Submission log").waitFor();
  }
  deepEqual(faults, []);
});
