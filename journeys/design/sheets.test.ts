import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { pressBack } from "../actions.ts";
import { drag, finger, mouse, visitGallery } from "./gallery.ts";

const visit = visitGallery();
const devices = Object.entries({ finger, mouse });

const sheets = (page: Page) => page.getByRole("dialog");
const topSheet = (page: Page) => sheets(page).last();
const press = (page: Page, label: string) => page.getByText(label, { exact: true }).first().click();
const pressInSheet = (page: Page, label: string) => topSheet(page).getByText(label, { exact: true }).click();

/** Waits until this number of sheets is open, and the topmost has stopped moving and accepts presses. */
async function settle(page: Page, count: number) {
  await page.waitForFunction((wanted) => document.querySelectorAll("[role=dialog]").length === wanted, count);
  if (count > 0) await topSheet(page).getByText(/./).first().click({ trial: true });
  equal(await sheets(page).count(), count);
}

for (const [name, device] of devices)
  test(`${name}: a sheet closes by drag, outside press and back button, unless it isn't dismissible`, {
    timeout: 60_000,
  }, async () => {
    const { page, faults } = await visit("sheets", device);
    const { width, height } = device.viewport;
    const dragDown = async () => {
      const box = await topSheet(page).getByText("Reads the context of this section").boundingBox();
      await drag(page, { x: width / 2, y: (box?.y ?? 0) - 30 }, { x: width / 2, y: height - 5 });
    };
    const closings: [string, () => Promise<unknown>][] = [
      ["a drag", dragDown],
      ["a press beside it", () => page.mouse.click(width / 2, 20)],
      ["the back button", () => pressBack(page)],
    ];
    for (const [index, [, close]] of closings.entries()) {
      await press(page, "Small");
      await settle(page, 1);
      await close();
      await settle(page, 0);
      await page.getByText(`Small sheet dismissed: ${index + 1}`).waitFor();
    }

    await press(page, "Not dismissible");
    await settle(page, 1);
    await drag(page, { x: width / 2, y: height - 200 }, { x: width / 2, y: height - 5 });
    await page.mouse.click(width / 2, 20);
    await pressBack(page);
    await settle(page, 1);
    equal(await page.evaluate("phone.get().appState"), "active");
    await topSheet(page).getByTestId("backArrow").click();
    await settle(page, 0);
    await pressBack(page);
    equal(await page.evaluate("phone.get().appState"), "background");
    deepEqual(faults, []);
  });

test("a sheet ends in the right state when it is opened and closed during its animations", {
  timeout: 60_000,
}, async () => {
  const { page } = await visit("sheets", finger);
  for (const pause of [0, 8, 16, 30, 60, 100, 140, 160, 200]) {
    await press(page, `${pause} ms`);
    await page.getByText(`Calls after ${pause} ms: 3`).waitFor({ state: "attached" });
    await settle(page, 1);
    await pressInSheet(page, "Close, open, close");
    await page.getByText(`Calls after ${pause} ms: 6`).waitFor({ state: "attached" });
    await settle(page, 0);
  }
});

test("the buttons of a closing sheet can't be pressed", { timeout: 60_000 }, async () => {
  const { page } = await visit("sheets", finger);
  await press(page, "Outer");
  await settle(page, 1);
  const pressable = await page.evaluate(async () => {
    const sheet = document.querySelector("[role=dialog]");
    const buttons = [...(sheet?.querySelectorAll<HTMLElement>("[role=button], button") ?? [])];
    buttons.find(({ textContent }) => textContent?.startsWith("Close"))?.click();
    const labels = new Set<string | null>();
    while (sheet?.isConnected) {
      await new Promise(requestAnimationFrame);
      for (const button of buttons) {
        const { x, y, width, height } = button.getBoundingClientRect();
        if (button.contains(document.elementFromPoint(x + width / 2, y + height / 2))) labels.add(button.textContent);
      }
    }
    return [...labels];
  });
  deepEqual(pressable, []);
});

test("sheets can open from other sheets, and close in any order", { timeout: 60_000 }, async () => {
  const { page } = await visit("sheets", finger);
  await press(page, "Outer");
  await settle(page, 1);
  await pressInSheet(page, "Inner");
  await settle(page, 2);
  // Playwright presses only what nothing covers, so this also proves that the inner sheet is on top.
  await page.getByText("Close Inner sheet").click();
  await settle(page, 1);
  await page.getByText("Close Outer sheet").click();
  await settle(page, 0);

  await press(page, "Inner");
  await settle(page, 1);
  await pressInSheet(page, "Outer");
  await settle(page, 2);
  await pressInSheet(page, "Middle");
  await settle(page, 3);
  // A sheet that is already open moves to the top.
  await pressInSheet(page, "Inner");
  await page.getByText("Close Inner sheet").click();
  await settle(page, 2);
  await pressBack(page);
  await pressBack(page);
  await settle(page, 0);

  await press(page, "Middle");
  await settle(page, 1);
  await pressInSheet(page, "Outer");
  await settle(page, 2);
  await pressInSheet(page, "Close all");
  await settle(page, 0);
});

test("the focus stays in the topmost sheet, and Escape closes it", { timeout: 60_000 }, async () => {
  const { page } = await visit("sheets", mouse);
  const opener = page.getByRole("button", { name: "Outer" });
  await opener.press("Enter");
  await settle(page, 1);
  await topSheet(page).getByRole("button", { name: "Inner" }).press("Enter");
  await settle(page, 2);
  const reached = new Set<string>();
  for (let tab = 0; tab < 10; tab += 1) {
    await page.keyboard.press("Tab");
    reached.add(await page.evaluate(() => document.activeElement?.closest("[role=dialog]")?.textContent ?? ""));
  }
  reached.delete(""); // the browser's own controls
  deepEqual([...reached], [await topSheet(page).textContent()]);
  await topSheet(page).getByRole("button", { name: "Hide sheet" }).press("Enter");
  await settle(page, 1);
  await page.keyboard.press("Escape");
  await settle(page, 0);
  equal(await opener.evaluate((button) => button === document.activeElement), true);

  await press(page, "Not dismissible");
  await settle(page, 1);
  await page.keyboard.press("Escape");
  await settle(page, 1);
});
