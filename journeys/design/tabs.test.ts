import { deepEqual, equal, ok } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { desktop, drag, mobile, serveGallery } from "./gallery.ts";

const openSection = serveGallery();

/** The height of the part of the header that scrolls away. */
const HEADER_HEIGHT = 160;

async function openTabs(device: typeof mobile | typeof desktop) {
  const { page, errors } = await openSection("stickyTabs", device);
  await page.getByText("Players 1", { exact: true }).waitFor();
  const centre = device.viewport.width / 2;
  return {
    page,
    errors,
    scrollTo: async (tab: string, top: number) => {
      await page.getByTestId(`list-${tab}`).evaluate((list, offset) => {
        list.scrollTop = offset;
      }, top);
      await page.waitForTimeout(100);
    },
    /** Returns how far the header has moved up, and how far the tab's list has scrolled, both in px. */
    readPositions: (tab: string) =>
      page.evaluate((testId) => {
        const find = (id: string) => document.querySelector(`[data-testid=${id}]`) as Element;
        const header = find("stickyHeader").parentElement as Element;
        const verticalShift = new DOMMatrix(getComputedStyle(header).transform).f;
        return { header: Math.round(Math.abs(verticalShift)), list: Math.round(find(testId).scrollTop) };
      }, `list-${tab}`),
    dragUp: async (from: number, distance: number) => {
      await drag(page, { x: centre, y: from }, { x: centre, y: from - distance });
      await page.waitForTimeout(1000); // until the list has stopped scrolling
    },
    waitForTab: (name: string) => page.getByRole("tab", { name, selected: true }).waitFor(),
  };
}

/** The colours of the header and of the first row, as "red,green,blue". */
const HEADER_COLOR = "42,71,120";
const ROW_COLOR = "67,68,79";

/** Returns the distance between the header and the first row in every frame that the browser paints during the action. */
async function recordGaps(page: Page, action: () => Promise<unknown>) {
  const frames: string[] = [];
  const devtools = await page.context().newCDPSession(page);
  devtools.on("Page.screencastFrame", ({ data, sessionId }) => {
    frames.push(data);
    void devtools.send("Page.screencastFrameAck", { sessionId });
  });
  await devtools.send("Page.startScreencast", { format: "png" });
  await action();
  await devtools.send("Page.stopScreencast");
  return page.evaluate(
    async ({ pictures, headerColor, rowColor }) => {
      const gaps: number[] = [];
      for (const picture of pictures) {
        const image = new Image();
        image.src = `data:image/png;base64,${picture}`;
        await image.decode();
        const scale = image.width / innerWidth;
        // Read the colours from top to bottom, 36 px from the left edge.
        const canvas = new OffscreenCanvas(1, image.height);
        const context = canvas.getContext("2d");
        if (!context) throw new Error("No canvas");
        context.drawImage(image, -Math.round(36 * scale), 0);
        const { data } = context.getImageData(0, 0, 1, image.height);
        const colors = Array.from({ length: image.height }, (_, y) => data.slice(4 * y, 4 * y + 3).join());
        const headerEnd = colors.lastIndexOf(headerColor);
        const rowStart = colors.indexOf(rowColor, headerEnd);
        gaps.push(Math.round((rowStart - headerEnd) / scale));
      }
      return gaps;
    },
    { pictures: frames, headerColor: HEADER_COLOR, rowColor: ROW_COLOR },
  );
}

test("the header scrolls with the list by touch, also when the drag begins on the header", {
  timeout: 60_000,
}, async () => {
  const { page, errors, readPositions, scrollTo, dragUp } = await openTabs(mobile);
  const gaps = await recordGaps(page, () => drag(page, { x: 200, y: 700 }, { x: 200, y: 590 }, { steps: 24 }));
  ok(gaps.length > 10 && Math.max(...gaps) - Math.min(...gaps) <= 1, `the header jitters: ${gaps}`);
  await page.waitForTimeout(500); // until the list has stopped scrolling
  const afterShortDrag = await readPositions("Players");
  ok(afterShortDrag.header > 90);
  equal(afterShortDrag.header, afterShortDrag.list);

  await dragUp(700, 400);
  const afterLongDrag = await readPositions("Players");
  ok(afterLongDrag.list > HEADER_HEIGHT);
  equal(afterLongDrag.header, HEADER_HEIGHT);

  await scrollTo("Players", 0);
  await dragUp(200, 60);
  const afterHeaderDrag = await readPositions("Players");
  ok(afterHeaderDrag.list > 40, "a drag on the header doesn't scroll the list");
  equal(afterHeaderDrag.header, Math.min(afterHeaderDrag.list, HEADER_HEIGHT));
  deepEqual(errors, []);
});

test("the header scrolls with the list by mouse wheel, also when the mouse is over the header", {
  timeout: 60_000,
}, async () => {
  const { page, errors, readPositions } = await openTabs(desktop);
  const overList = 600;
  const overHeader = 100;
  for (const y of [overList, overHeader]) {
    await page.mouse.move(600, y);
    await page.mouse.wheel(0, 50);
    await page.waitForTimeout(500);
  }
  deepEqual(await readPositions("Players"), { header: 100, list: 100 });
  await page.mouse.move(600, 600);
  await page.mouse.wheel(0, 1000);
  await page.waitForTimeout(500);
  deepEqual(await readPositions("Players"), { header: HEADER_HEIGHT, list: 1100 });
  deepEqual(errors, []);
});

test("the header stays in place when the tab changes", { timeout: 60_000 }, async () => {
  const { page, errors, readPositions, scrollTo, dragUp, waitForTab } = await openTabs(mobile);
  const swipe = (from: number, to: number) => drag(page, { x: from, y: 600 }, { x: to, y: 600 }, { steps: 8 });

  await scrollTo("Players", 70);
  await swipe(330, 60);
  await waitForTab("Projections");
  deepEqual(await readPositions("Projections"), { header: 70, list: 70 });

  await dragUp(700, 400);
  const projections = await readPositions("Projections");
  ok(projections.list > HEADER_HEIGHT);
  // This tab's list is short, and loads after the tab has opened.
  await page.getByRole("tab", { name: "Games" }).click();
  await page.getByText("Games 1", { exact: true }).waitFor();
  await page.waitForTimeout(300);
  deepEqual(await readPositions("Games"), { header: HEADER_HEIGHT, list: HEADER_HEIGHT });
  await page.getByRole("tab", { name: "Players" }).click();
  await waitForTab("Players");
  deepEqual(await readPositions("Players"), { header: HEADER_HEIGHT, list: HEADER_HEIGHT });
  await page.getByRole("tab", { name: "Projections" }).click();
  await waitForTab("Projections");
  deepEqual(await readPositions("Projections"), { header: HEADER_HEIGHT, list: projections.list });
  deepEqual(errors, []);
});

test("pulling down refreshes the list, with the spinner below the tabs", { timeout: 60_000 }, async () => {
  const { page, readPositions } = await openTabs(mobile);
  await drag(page, { x: 200, y: 400 }, { x: 200, y: 650 });
  const spinner = page.getByRole("progressbar");
  await spinner.waitFor();
  await page.waitForTimeout(300);
  deepEqual(await readPositions("Players"), { header: 0, list: 0 });
  const tabBar = await page.getByRole("tablist").boundingBox();
  const spinnerBox = await spinner.boundingBox();
  ok(tabBar && spinnerBox && spinnerBox.y > tabBar.y + tabBar.height, "the tabs cover the spinner");
  await spinner.waitFor({ state: "detached" });
});
