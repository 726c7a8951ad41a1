import { deepEqual, equal, ok } from "node:assert/strict";
import { test } from "node:test";
import { drag, finger, mouse, visitGallery } from "./gallery.ts";

const visit = visitGallery();

test("a toast replaces the previous one, closes after two seconds, and stays above sheets and bars", {
  timeout: 60_000,
}, async () => {
  const { page, faults } = await visit("alerts", mouse);
  const press = (label: string) => page.getByText(label, { exact: true }).click();
  const toasts = page.getByRole("status");
  await press("Success");
  await page.getByText("Link copied").waitFor();
  await press("Warning");
  const shownAt = Date.now();
  await page.waitForTimeout(500);
  deepEqual(await toasts.allInnerTexts(), ["Your bet slip is maxed out"]);
  await page.waitForFunction(() => !document.querySelector("[role=status]")?.textContent);
  const stayed = Date.now() - shownAt;
  ok(stayed > 1900 && stayed < 3500, `stayed for ${stayed} ms`);

  await press("Above a bar");
  await press("Copy link");
  const toast = page.getByText("Copied");
  await toast.waitFor();
  await page.waitForTimeout(1000);
  const [above, bar] = await Promise.all([
    toast.boundingBox(),
    page.getByRole("button", { name: "Done" }).boundingBox(),
  ]);
  ok(above && bar && above.y + above.height < bar.y, "the toast covers the bar");
  await press("Done");

  await press("At the top, long");
  await press("Text only");
  await page.getByText("Odds may change").waitFor();
  await page.waitForTimeout(300);
  const isOnTop = await page.getByText("We couldn't reach the service.").evaluate((toast) => {
    const { x, y } = toast.getBoundingClientRect();
    return toast.contains(document.elementFromPoint(x + 20, y + 10));
  });
  equal(isOnTop, true);
  await page.setViewportSize({ width: 320, height: 568 }); // now the text takes two lines
  equal((await toasts.locator("svg").boundingBox())?.width, 16);
  deepEqual(faults, []);
});

test("an information sheet replaces the previous one, and a choice is reported at once", {
  timeout: 60_000,
}, async () => {
  const { page, faults } = await visit("alerts", finger);
  const press = (label: string) => page.getByText(label, { exact: true }).click();
  await press("One after the other");
  await press("Next");
  await page.getByText("It replaced the first one.").waitFor();
  await page.getByText("Dismissed last: First").waitFor();
  await press("OK");
  await page.getByText("Dismissed last: Second").waitFor();

  await press("League: NFL");
  await press("NBA");
  await page.getByText("League: NBA").waitFor();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  deepEqual(faults, []);
});

test("the floating window can be dragged to other corners unless it is pinned", { timeout: 60_000 }, async () => {
  const { page, faults } = await visit("window", finger);
  const window = page.getByTestId("floatingModal");
  const readBounds = async () => {
    await page.waitForTimeout(1200);
    const { x = 0, y = 0, width = 0 } = (await window.boundingBox()) ?? {};
    return [x, y, width].map(Math.round);
  };
  const dragBy = async (x: number, y: number) => {
    const [left = 0, top = 0] = await readBounds();
    const toolbar = { x: left + 70, y: top + 20 };
    await drag(page, toolbar, { x: toolbar.x + x, y: toolbar.y + y });
  };
  await page.getByText("Open", { exact: true }).click();
  await window.waitFor();
  deepEqual(await readBounds(), [125, 60, 249]);
  await dragBy(-100, 400);
  deepEqual(await readBounds(), [16, 568, 249]);
  await window.getByLabel("Widen").click();
  deepEqual(await readBounds(), [16, 455, 358]);
  await window.getByLabel("Narrow").click();
  await window.getByLabel("Pin").click();
  await dragBy(100, -400);
  deepEqual(await readBounds(), [16, 568, 249]);
  await window.getByLabel("Unpin").click();
  await dragBy(100, -400);
  deepEqual(await readBounds(), [125, 60, 249]);
  deepEqual(faults, []);
});
