import { deepEqual, equal, ok } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { drag, finger, mouse, visitGallery } from "./gallery.ts";

const visit = visitGallery();

/** The height of the part of the header that scrolls away. */
const HEADER_HEIGHT = 160;

async function openTabs(device: typeof finger | typeof mouse) {
  const { page, faults } = await visit("stickyTabs", device);
  await page.getByText("Players 1", { exact: true }).waitFor();
  const middle = device.viewport.width / 2;
  return {
    page,
    faults,
    scrollTo: async (tab: string, top: number) => {
      await page.getByTestId(`list-${tab}`).evaluate((list, offset) => {
        list.scrollTop = offset;
      }, top);
      await page.waitForTimeout(100);
    },
    /** Returns how far the header has moved up, and how far the tab's list has scrolled. */
    readPositions: (tab: string) =>
      page.evaluate((testId) => {
        const find = (id: string) => document.querySelector(`[data-testid=${id}]`) as Element;
        const header = find("stickyHeader").parentElement as Element;
        const shift = Math.abs(new DOMMatrix(getComputedStyle(header).transform).f);
        return [shift, find(testId).scrollTop].map(Math.round);
      }, `list-${tab}`),
    moveUp: async (from: number, distance: number) => {
      await drag(page, { x: middle, y: from }, { x: middle, y: from - distance });
      await page.waitForTimeout(1000);
    },
    focus: (name: string) => page.getByRole("tab", { name, selected: true }).waitFor(),
  };
}

/** Returns the distance between the header and the first row in every frame that the browser paints during the action. */
async function recordGaps(page: Page, act: () => Promise<unknown>) {
  const frames: string[] = [];
  const devtools = await page.context().newCDPSession(page);
  devtools.on("Page.screencastFrame", ({ data, sessionId }) => {
    frames.push(data);
    void devtools.send("Page.screencastFrameAck", { sessionId });
  });
  await devtools.send("Page.startScreencast", { format: "png" });
  await act();
  await devtools.send("Page.stopScreencast");
  return page.evaluate(async (pictures) => {
    const gaps: number[] = [];
    for (const picture of pictures) {
      const image = new Image();
      image.src = `data:image/png;base64,${picture}`;
      await image.decode();
      const scale = image.width / innerWidth;
      const canvas = new OffscreenCanvas(1, image.height);
      const context = canvas.getContext("2d");
      if (!context) throw new Error("No canvas");
      context.drawImage(image, -Math.round(36 * scale), 0);
      const { data } = context.getImageData(0, 0, 1, image.height);
      const colors = Array.from({ length: image.height }, (_, y) => data.slice(4 * y, 4 * y + 3).join());
      const headerEnd = colors.lastIndexOf("42,71,120");
      gaps.push(Math.round((colors.indexOf("67,68,79", headerEnd) - headerEnd) / scale));
    }
    return gaps;
  }, frames);
}

test("the header scrolls with the list by touch, also when the drag begins on the header", {
  timeout: 60_000,
}, async () => {
  const { page, faults, readPositions, scrollTo, moveUp } = await openTabs(finger);
  const gaps = await recordGaps(page, () => drag(page, { x: 200, y: 700 }, { x: 200, y: 590 }, 24));
  ok(gaps.length > 10 && Math.max(...gaps) - Math.min(...gaps) <= 1, `the header jitters: ${gaps}`);
  await page.waitForTimeout(500);
  const [shift, offset] = await readPositions("Players");
  ok(shift > 90 && shift === offset, `the list is at ${offset}, the header at ${shift}`);

  await moveUp(700, 400);
  const [goneShift, goneOffset] = await readPositions("Players");
  ok(goneOffset > HEADER_HEIGHT);
  equal(goneShift, HEADER_HEIGHT);

  await scrollTo("Players", 0);
  await moveUp(200, 60);
  const [draggedShift, draggedOffset] = await readPositions("Players");
  ok(draggedOffset > 40, "a drag on the header scrolls the list");
  equal(draggedShift, Math.min(draggedOffset, HEADER_HEIGHT));
  deepEqual(faults, []);
});

test("the header scrolls with the list by mouse wheel, also when the mouse is over the header", {
  timeout: 60_000,
}, async () => {
  const { page, faults, readPositions } = await openTabs(mouse);
  for (const y of [600, 100]) {
    await page.mouse.move(600, y);
    await page.mouse.wheel(0, 50);
    await page.waitForTimeout(500);
  }
  deepEqual(await readPositions("Players"), [100, 100]);
  await page.mouse.move(600, 600);
  await page.mouse.wheel(0, 1000);
  await page.waitForTimeout(500);
  deepEqual(await readPositions("Players"), [HEADER_HEIGHT, 1100]);
  deepEqual(faults, []);
});

test("the header stays in place when the tab changes", { timeout: 60_000 }, async () => {
  const { page, faults, readPositions, scrollTo, moveUp, focus } = await openTabs(finger);
  const swipe = (from: number, to: number) => drag(page, { x: from, y: 600 }, { x: to, y: 600 }, 8);

  await scrollTo("Players", 70);
  await swipe(330, 60);
  await focus("Projections");
  deepEqual(await readPositions("Projections"), [70, 70]);

  await moveUp(700, 400);
  const [, offset] = await readPositions("Projections");
  ok(offset > HEADER_HEIGHT);
  // This tab's list is short, and loads after the tab has opened.
  await page.getByRole("tab", { name: "Games" }).click();
  await page.getByText("Games 1", { exact: true }).waitFor();
  await page.waitForTimeout(300);
  deepEqual(await readPositions("Games"), [HEADER_HEIGHT, HEADER_HEIGHT]);
  await page.getByRole("tab", { name: "Players" }).click();
  await focus("Players");
  deepEqual(await readPositions("Players"), [HEADER_HEIGHT, HEADER_HEIGHT]);
  await page.getByRole("tab", { name: "Projections" }).click();
  await focus("Projections");
  deepEqual(await readPositions("Projections"), [HEADER_HEIGHT, offset]);
  deepEqual(faults, []);
});

test("pulling down refreshes the list, with the spinner below the tabs", { timeout: 60_000 }, async () => {
  const { page, readPositions } = await openTabs(finger);
  await drag(page, { x: 200, y: 400 }, { x: 200, y: 650 });
  const spinner = page.getByRole("progressbar");
  await spinner.waitFor();
  await page.waitForTimeout(300);
  deepEqual(await readPositions("Players"), [0, 0]);
  const tabs = await page.getByRole("tablist").boundingBox();
  ok(((await spinner.boundingBox())?.y ?? 0) > (tabs?.y ?? 0) + (tabs?.height ?? 0), "the spinner is covered");
  await spinner.waitFor({ state: "detached" });
});

test("tooltips close, and sections and long texts expand and collapse", { timeout: 60_000 }, async () => {
  const { page, faults } = await visit("disclosure", finger);
  const explanation = page.getByText("Follow the game live in the game tracker.");
  await explanation.locator("..").getByRole("button", { name: "Close" }).click();
  await explanation.waitFor({ state: "detached" });

  for (const [header, content, isOpen] of [
    ["Moneyline", "Who wins the game, overtime included", false],
    ["Controlled by the caller", "Open at first", true],
  ] as const) {
    equal(await page.getByText(content).isVisible(), isOpen);
    await page.getByText(header).click();
    await page.getByText(content).waitFor({ state: isOpen ? "detached" : "visible" });
  }
  await page.getByText("Not enabled").click({ force: true });
  ok(await page.getByText("Stays open").isVisible());

  await page.goto("/?gallery=Components/ExpandableText&alone");
  const end = page.getByText("mollit anim id est laborum.");
  equal(await end.count(), 0);
  await page.getByText("See more").click();
  await end.waitFor();
  await page.getByText("See less").click();
  await end.waitFor({ state: "detached" });
  deepEqual(faults, []);
});
