import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import { visit } from "../preview.ts";

const { open, control } = visit();

test("prices move as they are pushed, among a thousand others and after a lost connection", {
  timeout: 60_000,
}, async () => {
  await control("reset", {});
  const { page, faults } = await open("/?gallery=markets");
  const odds = page.getByTestId(/^odds-/).first();
  const optionId = (await odds.getAttribute("data-testid"))?.slice("odds-".length) ?? "";
  const marketId = optionId.slice(0, -1);
  const isFollowed = async () => {
    const { channels } = await control<{ channels: object }>("realtime");
    return Object.keys(channels).some((channel) => channel.includes("marketGroup"));
  };
  const showsNewPrice = async (price: number) => {
    while (!(await isFollowed())) await page.waitForTimeout(50);
    await control(`markets/${marketId}`, { odds: { [optionId]: price } });
    await odds.filter({ hasText: `${price}x` }).waitFor({ timeout: 5000 });
  };

  await showsNewPrice(7.77);
  await control("prices", { perSecond: 1000 });
  await showsNewPrice(8.88);
  await control("realtime/drop", {});
  await showsNewPrice(9.99);
  deepEqual(faults, []);
});
