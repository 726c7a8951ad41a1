import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import type { Locator, Page } from "playwright-core";
import { pressBack } from "../actions.ts";
import { desktop, drag, mobile, serveGallery } from "./gallery.ts";

const openSection = serveGallery();
const devices = { mobile, desktop };

const topSheet = (page: Page) => page.getByRole("dialog").last();
const press = (page: Page, label: string) => page.getByText(label, { exact: true }).first().click();
const pressInSheet = (page: Page, label: string) => topSheet(page).getByText(label, { exact: true }).click();

/** Waits until an element has slid into the window and rests. A trial click would scroll to it while it is still moving. */
const waitUntilStill = (element: Locator) =>
  element.evaluate(async (node) => {
    const readTop = () => node.getBoundingClientRect().top;
    let previous = Number.NaN;
    while (readTop() !== previous || previous >= innerHeight) {
      previous = readTop();
      await new Promise(requestAnimationFrame);
    }
  });

/** Waits until this number of sheets is open, and the topmost has stopped moving. */
async function waitForSheets(page: Page, count: number) {
  await page.waitForFunction((wanted) => document.querySelectorAll("[role=dialog]").length === wanted, count);
  if (count > 0) await waitUntilStill(topSheet(page).getByText(/./).first());
  equal(await page.getByRole("dialog").count(), count);
}

for (const [name, device] of Object.entries(devices))
  test(`${name}: a sheet closes by drag, outside press and back button, unless it isn't dismissible`, {
    timeout: 60_000,
  }, async () => {
    const { page, errors } = await openSection("sheets", device);
    const { width, height } = device.viewport;
    const dragDown = async () => {
      // The handle is above the sheet's first text.
      const box = await topSheet(page).getByText("Reads the context of this section").boundingBox();
      await drag(page, { x: width / 2, y: (box?.y ?? 0) - 30 }, { x: width / 2, y: height - 5 });
    };
    const pressOutside = () => page.mouse.click(width / 2, 20);
    const waysToClose = [dragDown, pressOutside, () => pressBack(page)];
    for (const [index, close] of waysToClose.entries()) {
      await press(page, "Small");
      await waitForSheets(page, 1);
      await close();
      await waitForSheets(page, 0);
      await page.getByText(`Small sheet dismissed: ${index + 1}`).waitFor();
    }

    await press(page, "Not dismissible");
    await waitForSheets(page, 1);
    await drag(page, { x: width / 2, y: height - 200 }, { x: width / 2, y: height - 5 });
    await pressOutside();
    await pressBack(page);
    await waitForSheets(page, 1);
    equal(await page.evaluate("phone.get().appState"), "active");
    await topSheet(page).getByTestId("backArrow").click();
    await waitForSheets(page, 0);
    await pressBack(page);
    equal(await page.evaluate("phone.get().appState"), "background");
    deepEqual(errors, []);
  });

test("a sheet ends in the right state when it is opened and closed during its animations", {
  timeout: 60_000,
}, async () => {
  const { page } = await openSection("sheets", mobile);
  // Each button opens, closes and opens the sheet with this pause between the calls, in ms.
  for (const pause of [0, 8, 16, 30, 60, 100, 140, 160, 200]) {
    await press(page, `${pause} ms`);
    await page.getByText(`Calls after ${pause} ms: 3`).waitFor({ state: "attached" });
    await waitForSheets(page, 1);
    await pressInSheet(page, "Close, open, close");
    await page.getByText(`Calls after ${pause} ms: 6`).waitFor({ state: "attached" });
    await waitForSheets(page, 0);
  }

  // On a phone with a status bar, a long sheet fills the window again whenever the phone is rotated.
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setSafeAreaInsetsOverride", { insets: { top: 40 } });
  await press(page, "Long");
  await waitForSheets(page, 1);
  const readTop = async () => (await topSheet(page).getByText("Drag me").boundingBox())?.y;
  const top = await readTop();
  for (const height of [390, 844, 390, 844, 390, 844, 390, 844]) {
    await page.setViewportSize({ width: 1234 - height, height });
    await page.waitForTimeout(500); // until the sheet has moved
    while ((await readTop()) !== top) await page.waitForTimeout(100);
  }
});

test("the buttons of a closing sheet can't be pressed", { timeout: 60_000 }, async () => {
  const { page } = await openSection("sheets", mobile);
  await press(page, "Outer");
  await waitForSheets(page, 1);
  // Presses "Close", and in each frame until the sheet has gone, notes the buttons that a press would still reach.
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
  const { page } = await openSection("sheets", mobile);
  await press(page, "Outer");
  await waitForSheets(page, 1);
  await pressInSheet(page, "Inner");
  await waitForSheets(page, 2);
  // Playwright presses only what nothing covers, so this also proves that the inner sheet is on top.
  await page.getByText("Close Inner sheet").click();
  await waitForSheets(page, 1);
  await page.getByText("Close Outer sheet").click();
  await waitForSheets(page, 0);

  await press(page, "Inner");
  await waitForSheets(page, 1);
  await pressInSheet(page, "Outer");
  await waitForSheets(page, 2);
  await pressInSheet(page, "Middle");
  await waitForSheets(page, 3);
  // A sheet that is already open moves to the top.
  await pressInSheet(page, "Inner");
  await page.getByText("Close Inner sheet").click();
  await waitForSheets(page, 2);
  await pressBack(page);
  await pressBack(page);
  await waitForSheets(page, 0);

  await press(page, "Middle");
  await waitForSheets(page, 1);
  await pressInSheet(page, "Outer");
  await waitForSheets(page, 2);
  await pressInSheet(page, "Close all");
  await waitForSheets(page, 0);
});

test("the focus stays in the topmost sheet, and Escape closes it", { timeout: 60_000 }, async () => {
  const { page } = await openSection("sheets", desktop);
  const opener = page.getByRole("button", { name: "Outer" });
  await opener.press("Enter");
  await waitForSheets(page, 1);
  await topSheet(page).getByRole("button", { name: "Inner" }).press("Enter");
  await waitForSheets(page, 2);
  const focusedSheets = new Set<string>();
  for (let presses = 0; presses < 10; presses += 1) {
    await page.keyboard.press("Tab");
    focusedSheets.add(await page.evaluate(() => document.activeElement?.closest("[role=dialog]")?.textContent ?? ""));
  }
  focusedSheets.delete(""); // the browser's own controls
  deepEqual([...focusedSheets], [await topSheet(page).textContent()]);
  await topSheet(page).getByRole("button", { name: "Hide sheet" }).press("Enter");
  await waitForSheets(page, 1);
  await page.keyboard.press("Escape");
  await waitForSheets(page, 0);
  equal(await opener.evaluate((button) => button === document.activeElement), true);

  await press(page, "Long");
  await waitForSheets(page, 1);
  const row = topSheet(page).getByText("Row 1", { exact: true });
  const position = await row.boundingBox();
  await page.keyboard.press("Tab");
  await page.keyboard.press("Tab"); // reaches the rows, and the sheet mustn't move up
  deepEqual(await row.boundingBox(), position);
  await page.keyboard.press("Escape");
  await waitForSheets(page, 0);

  await press(page, "Not dismissible");
  await waitForSheets(page, 1);
  await page.keyboard.press("Escape");
  await waitForSheets(page, 1);
});
