import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { serveClient } from "../client.ts";

const { open, controlBackend, readBackend } = serveClient();

test("new odds show, also among a thousand other changes a second and after the connection was lost", {
  timeout: 60_000,
}, async () => {
  await controlBackend("reset", {});
  const { page, errors } = await open("/?gallery=markets&withoutMenu");
  const odds = page.getByTestId(/^odds-/).first();
  const optionId = (await odds.getAttribute("data-testid"))?.slice("odds-".length) ?? "";
  const marketId = optionId.slice(0, -1); // an option's id is its market's id and another digit
  const isSubscribed = async () => {
    const { channels } = await readBackend<{ channels: object }>("realtime");
    return Object.keys(channels).some((channel) => channel.includes("marketGroup"));
  };
  const expectUpdateTo = async (newOdds: number) => {
    while (!(await isSubscribed())) await page.waitForTimeout(50);
    await controlBackend(`markets/${marketId}`, { odds: { [optionId]: newOdds } });
    await odds.filter({ hasText: `${newOdds}x` }).waitFor({ timeout: 5000 });
  };

  await expectUpdateTo(7.77);
  await controlBackend("prices", { perSecond: 1000 });
  await expectUpdateTo(8.88);
  await controlBackend("realtime/drop", {});
  await expectUpdateTo(9.99);
  deepEqual(errors, []);
});

test("a tap whose option moves away under the finger selects nothing", { timeout: 60_000 }, async () => {
  await controlBackend("reset", {});
  const { page } = await open("/?gallery=markets&withoutMenu");
  const devtools = await page.context().newCDPSession(page);
  const option = page.getByTestId(/^odds-/).nth(6);
  const point = await option.boundingBox();
  if (!point) throw new Error("There are no options.");
  const selectedOption = page.getByRole("button", { pressed: true });

  await devtools.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [point] });
  await page.addStyleTag({ content: "main { translate: 0 100px }" });
  await devtools.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  await page.waitForTimeout(500);
  equal(await selectedOption.count(), 0);
  await page.touchscreen.tap(point.x, point.y);
  await selectedOption.waitFor();
});
