import { equal } from "node:assert/strict";
import { test } from "node:test";
import type { Locator } from "playwright-core";
import { mouse, visit } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open } = visit("web");

async function answersMouse(piece: Locator) {
  const before = await piece.screenshot();
  await piece.hover();
  await piece.page().waitForTimeout(300);
  return !before.equals(await piece.screenshot());
}

test("what can be pressed answers the mouse, and nothing else does", { timeout: 60_000 }, async () => {
  const inNewark = { ...mouse, permissions: ["geolocation"], geolocation: { latitude: 40.73, longitude: -74.17 } };
  const { page } = await startAs(open, "jordan", {}, inNewark);
  equal(await answersMouse(page.getByRole("tab", { name: "Promos" })), true);
  equal(await answersMouse(page.getByRole("radio", { name: "Sportsbook" })), true);
  equal(await answersMouse(page.getByRole("button", { name: "View Entry" })), true);

  await page.goto("/deposit");
  equal(await answersMouse(page.getByRole("button", { name: "+$25" })), true);
  equal(await answersMouse(page.getByRole("button", { name: "Choose Deposit Method", disabled: true })), false);
});
