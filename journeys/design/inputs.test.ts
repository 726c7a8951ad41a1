import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { drag, finger, mouse, visitGallery } from "./gallery.ts";

const visit = visitGallery();
const limit = { timeout: 60_000 };

const shows = (page: Page, testId: string, text: string) =>
  page
    .getByTestId(testId)
    .and(page.getByText(text, { exact: true }))
    .waitFor({ timeout: 5000 });

test("a masked field keeps all digits and the cursor's position, typed or pasted", limit, async () => {
  const { page, faults } = await visit("inputs", mouse);
  const phone = page.getByLabel("Phone number");
  const caretTo = (position: number) =>
    phone.evaluate((input, at) => (input as unknown as HTMLInputElement).setSelectionRange(at, at), position);
  await phone.click();
  await page.keyboard.type("5551234567");
  equal(await phone.inputValue(), "(555) 123-4567");
  await shows(page, "held: Phone number", "Raw text: 5551234567");

  await caretTo(8);
  await page.keyboard.type("9"); // the field is full
  await page.keyboard.press("Backspace");
  await page.keyboard.type("x8");
  equal(await phone.inputValue(), "(555) 183-4567");

  await phone.fill("+1 555.123.4567");
  equal(await phone.inputValue(), "(555) 123-4567");
  for (const _ of "5551234567") await page.keyboard.press("Backspace");
  equal(await phone.inputValue(), "");
  deepEqual(faults, []);
});

test("a picker works with the keyboard alone", limit, async () => {
  const { page, faults } = await visit("Components/Picker", mouse);
  const state = page.getByLabel("State");
  await state.focus();
  await page.keyboard.press("Enter");
  await page.locator("select:focus").waitFor();
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Enter");
  await page.locator("select").waitFor({ state: "detached" });
  equal(await state.inputValue(), "Colorado");
  deepEqual(faults, []);
});

test(
  "checkboxes and switches react to taps and the space bar, and a rejected change turns the switch back",
  limit,
  async () => {
    const { page, faults } = await visit("inputs", finger);
    for (const name of ["Checkbox", "Switch/variants"]) {
      await page.goto(`/?gallery=Components/${name}&alone`);
      const control = page.locator("[aria-checked]");
      const before = await control.isChecked();
      await control.tap();
      equal(await control.isChecked(), !before);
      await control.press("Space");
      equal(await control.isChecked(), before);
    }
    await page.goto("/?gallery=inputs&alone");
    const refused = page.getByLabel("Refused");
    const readKnobPosition = async () => Math.round((await refused.locator("div").first().boundingBox())?.x ?? 0);
    const off = await readKnobPosition();
    await refused.tap();
    await page.waitForTimeout(300);
    equal((await readKnobPosition()) > off + 8, true);
    await page.waitForTimeout(2500);
    equal(await readKnobPosition(), off);
    deepEqual(faults, []);
  },
);

test("the dial can be tapped, dragged and moved by arrow keys, and snaps to a value", limit, async () => {
  const { page, faults } = await visit("Components/Dial/DialWithInitialSelectedItem", finger);
  const reports = (item: number) =>
    page.waitForFunction(`catalogue.getState().calls[0]?.parameters === "${item}"`, undefined, { timeout: 5000 });
  await page.getByText("7", { exact: true }).tap();
  await reports(7);
  await page.waitForTimeout(500);

  const dial = page.getByRole("slider");
  const { y = 0 } = (await dial.boundingBox()) ?? {};
  await drag(page, { x: 120, y: y + 20 }, { x: 270, y: y + 20 }, 30);
  await page.waitForTimeout(1000);
  const dragged = (await dial.evaluate((strip) => strip.scrollLeft)) / 64;
  equal(Number.isInteger(dragged) && dragged < 7, true);
  await reports(dragged);

  await dial.press("ArrowRight");
  await reports(dragged + 1);
  deepEqual(faults, []);
});

test("the number pad accepts overlapping touches of two thumbs, and Tab skips its hidden keys", limit, async () => {
  const { page, faults } = await visit("numberPad", finger);
  const key = (name: string) => page.getByRole("button", { name, exact: true }).first();
  for (const sign of "1250.559") await key(sign).tap();
  await shows(page, "amount", "$1,250.55");
  for (const _ of "1250.55") await key("Backspace").tap();
  await shows(page, "amount", "$0");

  const devtools = await page.context().newCDPSession(page);
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", touchPoints: { x: number; y: number; id: number }[]) =>
    devtools.send("Input.dispatchTouchEvent", { type, touchPoints });
  const thumbOn = async (name: string, id: number) => {
    const { x = 0, y = 0 } = (await key(name).boundingBox()) ?? {};
    return { x: x + 20, y: y + 20, id };
  };
  const [left, right] = [await thumbOn("4", 1), await thumbOn("6", 2)];
  await touch("touchStart", [left]);
  await touch("touchStart", [left, right]);
  await touch("touchMove", [right]);
  await touch("touchEnd", []);
  await shows(page, "amount", "$46");

  await key("5").press("Enter");
  await shows(page, "amount", "$465");
  await page.getByText("Hide keys").tap();
  await page.getByText("Show keys").press("Tab");
  equal(await page.locator(":focus").textContent(), "Deposit $465");
  await page.keyboard.press("Tab");
  equal(await page.locator(":focus").evaluate((focused) => focused.closest("[inert]")), null);
  deepEqual(faults, []);
});

test("the calendar returns a range in order of time, without future days", limit, async () => {
  // March 31 in New York, but already April 1 in UTC.
  const { page, faults } = await visit("calendar", { ...finger, timezoneId: "America/New_York" });
  await page.clock.setFixedTime("2026-04-01T01:00:00Z");
  const sheet = page.getByRole("dialog");
  const now = new Date("2026-03-31");
  const lastMonth = new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - 1));
  const title = lastMonth.toLocaleDateString("en-US", { month: "long", year: "numeric", timeZone: "UTC" });
  const day = (number: number) => sheet.getByRole("button", { name: new RegExp(` ${number}, `), disabled: false });

  await page.getByText("Range", { exact: true }).tap();
  await page.getByText("Apply", { exact: true }).waitFor();
  await page.waitForTimeout(500);
  const tomorrow = new Date(now.getTime() + 24 * 60 * 60 * 1000);
  const label = tomorrow.toLocaleDateString("en-US", { dateStyle: "full", timeZone: "UTC" });
  equal(await sheet.getByLabel(label).isDisabled(), true);

  const { y = 0 } = (await day(1).boundingBox()) ?? {};
  await drag(page, { x: 80, y: y + 60 }, { x: 300, y: y + 60 });
  await sheet.getByText(title, { exact: true }).waitFor();
  await page.waitForTimeout(1000); // the browser would treat an earlier tap as part of the swipe
  await day(15).tap();
  await day(9).tap();
  await page.getByText("Apply", { exact: true }).tap();
  const month = lastMonth.toISOString().slice(0, 7);
  await shows(page, "chosen", `Chosen: ${month}-09 to ${month}-15, closed 0 times`);

  await page.getByText("Range", { exact: true }).tap();
  await sheet.getByText(title, { exact: true }).waitFor();
  await sheet.getByTestId("backArrow").tap();
  await shows(page, "chosen", `Chosen: ${month}-09 to ${month}-15, closed 1 times`);
  deepEqual(faults, []);
});
