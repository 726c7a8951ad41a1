import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import { desktop, mobile, pageWithoutApp, serveClient } from "../client.ts";

const { open } = serveClient();

for (const device of [mobile, desktop]) {
  test(`the launch screen's layout doesn't shift when fonts and pictures load: ${device.viewport.width} px wide`, async () => {
    const { page } = await open(pageWithoutApp, device);
    const fontsAndPictures = Promise.withResolvers<void>();
    await page.route(/\.woff2$|\/services\/pictures\//, async (route) => {
      await fontsAndPictures.promise;
      await route.continue();
    });
    // Records the times of all layout shifts in `window.shifts`.
    await page.addInitScript(() => {
      const shifts: number[] = [];
      new PerformanceObserver((list) => shifts.push(...list.getEntries().map(({ startTime }) => startTime))).observe({
        type: "layout-shift",
        buffered: true,
      });
      Object.assign(window, { shifts });
    });
    await page.goto("/");
    await page.getByText("Pick your players").first().waitFor();
    await page.waitForTimeout(300);
    fontsAndPictures.resolve();
    await page.waitForFunction(
      () =>
        document.fonts.check("800 36px gamay-extrabold") && [...document.images].every((image) => image.naturalWidth),
    );
    await page.waitForTimeout(300);
    deepEqual(await page.evaluate("shifts"), []);
  });
}
