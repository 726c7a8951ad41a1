import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import { finger, mouse, visit } from "../preview.ts";

const { open } = visit();

for (const device of [finger, mouse]) {
  test(`nothing moves on the launch screen when font and pictures arrive, ${device.viewport.width} points wide`, async () => {
    const { page } = await open("/services/control", device);
    const late = Promise.withResolvers<void>();
    await page.route(/\.woff2$|\/services\/pictures\//, (route) => late.promise.then(() => route.continue()));
    await page.addInitScript(() => {
      const moves: number[] = [];
      new PerformanceObserver((list) => moves.push(...list.getEntries().map(({ startTime }) => startTime))).observe({
        type: "layout-shift",
        buffered: true,
      });
      Object.assign(window, { moves });
    });
    await page.goto("/");
    await page.getByText("Pick your players").first().waitFor();
    await page.waitForTimeout(300);
    late.resolve();
    await page.waitForFunction(
      () =>
        document.fonts.check("800 36px gamay-extrabold") && [...document.images].every((image) => image.naturalWidth),
    );
    await page.waitForTimeout(300);
    deepEqual(await page.evaluate("moves"), []);
  });
}
