import { deepEqual } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import { returnToApp } from "../actions.ts";
import { serveClient } from "../client.ts";
import { startAs } from "../startAs.ts";

const { open, controlBackend } = serveClient();

beforeEach(() => controlBackend("reset", {}));

test("the reminder of the playing time opens over a sheet, and logging out from it closes all of the account's screens", async () => {
  await controlBackend("switches", { "states.reality_check_interval": "1" });
  const { page } = await startAs(open, "jordan", { place: "NJ", launchLink: "kivopickem://account/timeout" });
  await page.getByRole("button", { name: "Add Timeout" }).click();
  await page.clock.install();
  await returnToApp(page); // restarts the count with the page's simulated clock
  await page.getByRole("button", { name: "7", exact: true }).click();
  await page.getByRole("button", { name: "Set Timeout Period" }).click();
  await page.getByText("7-day timeout", { exact: true }).waitFor();
  await page.clock.runFor("01:00");
  await page.getByText("You have been playing for 1 minutes.").waitFor();
  await page.getByRole("button", { name: "Log out" }).click();
  await page.getByRole("button", { name: "Create Account" }).waitFor();
  deepEqual(await page.getByText("Timeout").count(), 0);
});
