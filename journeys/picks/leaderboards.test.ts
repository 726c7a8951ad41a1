import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import { press, pressBack } from "../actions.ts";
import { serveClient } from "../client.ts";
import { startWithEntries } from "./startWithEntries.ts";

const { open, controlBackend } = serveClient();

test("leaderboards show a changed ranking, and going back from them returns to the entry", {
  timeout: 120_000,
}, async () => {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
  const { page, errors, openEntry } = await startWithEntries(open);
  const title = page.getByRole("heading", { name: "Leaderboards" });
  const firstRow = page.getByTestId("leaderboard-row-0").first();
  await openEntry("E100003");

  for (const hasMostPoints of [false, true]) {
    if (hasMostPoints) {
      await controlBackend("fantasy/entries", { id: "E100003", points: 500 });
      await page.waitForTimeout(500); // until the entry's screen has received the new ranking
    }
    await press(page, "View leaderboard");
    await title.waitFor();
    if (hasMostPoints) await firstRow.getByText("You (3)").waitFor(); // the row stands for three of the player's entries
    await page.getByRole("button", { name: "More info" }).click();
    await title.waitFor({ state: "detached" });
    await pressBack(page);
    await title.waitFor();
    await pressBack(page);
    await title.waitFor({ state: "detached" });
    await page.getByText("Submission log").waitFor();
  }
  deepEqual(errors, []);
});
