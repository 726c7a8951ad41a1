import { deepEqual, equal, ok } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { desktop, drag, mobile, serveGallery } from "./gallery.ts";

const openSection = serveGallery();
const options = { timeout: 60_000 };

const waitForText = (page: Page, testId: string, text: string) =>
  page
    .getByTestId(testId)
    .and(page.getByText(text, { exact: true }))
    .waitFor({ timeout: 5000 });

test("a masked field keeps all digits and the cursor's position, typed or pasted", options, async () => {
  const { page, errors } = await openSection("inputs", desktop);
  const phone = page.getByLabel("Phone number");
  const moveCursorTo = (index: number) =>
    phone.evaluate((input, at) => (input as unknown as HTMLInputElement).setSelectionRange(at, at), index);
  await phone.click();
  await page.keyboard.type("5551234567");
  equal(await phone.inputValue(), "(555) 123-4567");
  await waitForText(page, "raw text of Phone number", "Raw text: 5551234567");

  // Replace the 2 in "(555) 123-4567" by an 8.
  await moveCursorTo("(555) 12".length);
  await page.keyboard.type("9"); // ignored, because the field is full
  await page.keyboard.press("Backspace");
  await page.keyboard.type("x8");
  equal(await phone.inputValue(), "(555) 183-4567");

  await phone.fill("+1 555.123.4567");
  equal(await phone.inputValue(), "(555) 123-4567");
  for (const _ of "5551234567") await page.keyboard.press("Backspace");
  equal(await phone.inputValue(), "");
  deepEqual(errors, []);
});

test("a picker works with the keyboard alone", options, async () => {
  const { page, errors } = await openSection("Components/Picker", desktop);
  const state = page.getByLabel("State");
  await state.focus();
  await page.keyboard.press("Enter");
  await page.locator("select:focus").waitFor();
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Enter");
  await page.locator("select").waitFor({ state: "detached" });
  equal(await state.inputValue(), "Colorado");
  deepEqual(errors, []);
});

test(
  "checkboxes and switches react to taps and the space bar, and a rejected change turns the switch back",
  options,
  async () => {
    const { page, errors } = await openSection("inputs", mobile);
    for (const name of ["Checkbox", "Switch/variants"]) {
      await page.goto(`/?gallery=Components/${name}&withoutMenu`);
      const control = page.locator("[aria-checked]");
      const before = await control.isChecked();
      await control.tap();
      equal(await control.isChecked(), !before);
      await control.press("Space");
      equal(await control.isChecked(), before);
    }
    await page.goto("/?gallery=inputs&withoutMenu");
    const rejected = page.getByLabel("Refused"); // its value stays "off", whatever the user does
    const readKnobPosition = async () => Math.round((await rejected.locator("div").first().boundingBox())?.x ?? 0);
    const offPosition = await readKnobPosition();
    await rejected.tap();
    await page.waitForTimeout(300);
    ok((await readKnobPosition()) > offPosition + 8, "the switch doesn't react");
    await page.waitForTimeout(2500); // until the knob has slid to the other side and back
    equal(await readKnobPosition(), offPosition);
    deepEqual(errors, []);
  },
);

test("the dial can be tapped, dragged and moved by arrow keys, and snaps to a value", options, async () => {
  const { page, errors } = await openSection("Components/Dial/DialWithInitialSelectedItem", mobile);
  /** Waits until the dial has called its callback with this value. The gallery logs the calls, newest first. */
  const waitForCallWith = (value: number) =>
    page.waitForFunction(
      (parameters) => Reflect.get(window, "galleryStore").getState().calls[0]?.parameters === parameters,
      String(value),
      { timeout: 5000 },
    );
  await page.getByText("7", { exact: true }).tap();
  await waitForCallWith(7);
  await page.waitForTimeout(500); // until the dial has stopped moving

  const dial = page.getByRole("slider");
  const { y = 0 } = (await dial.boundingBox()) ?? {};
  await drag(page, { x: 120, y: y + 20 }, { x: 270, y: y + 20 }, { steps: 30 });
  await page.waitForTimeout(1000); // until the dial has snapped to a value
  const valueWidth = 64;
  const draggedTo = (await dial.evaluate((strip) => strip.scrollLeft)) / valueWidth;
  ok(Number.isInteger(draggedTo) && draggedTo < 7, `the dial stops at ${draggedTo}`);
  await waitForCallWith(draggedTo);

  await dial.press("ArrowRight");
  await waitForCallWith(draggedTo + 1);
  deepEqual(errors, []);
});

test("the number pad accepts overlapping touches of two thumbs, and Tab skips its hidden keys", options, async () => {
  const { page, errors } = await openSection("numberPad", mobile);
  const key = (name: string) => page.getByRole("button", { name, exact: true }).first();
  for (const character of "1250.559") await key(character).tap(); // the third decimal is ignored
  await waitForText(page, "amount", "$1,250.55");
  for (const _ of "1250.55") await key("Backspace").tap();
  await waitForText(page, "amount", "$0");

  const devtools = await page.context().newCDPSession(page);
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", touchPoints: { x: number; y: number; id: number }[]) =>
    devtools.send("Input.dispatchTouchEvent", { type, touchPoints });
  const thumbOn = async (name: string, id: number) => {
    const { x = 0, y = 0 } = (await key(name).boundingBox()) ?? {};
    return { x: x + 20, y: y + 20, id };
  };
  const left = await thumbOn("4", 1);
  const right = await thumbOn("6", 2);
  await touch("touchStart", [left]);
  await touch("touchStart", [left, right]);
  await touch("touchMove", [right]); // the left thumb is lifted
  await touch("touchEnd", []);
  await waitForText(page, "amount", "$46");

  await key("5").press("Enter");
  await waitForText(page, "amount", "$465");
  await page.getByText("Hide keys").tap();
  await page.getByText("Show keys").press("Tab");
  equal(await page.locator(":focus").textContent(), "Deposit $465");
  await page.keyboard.press("Tab");
  equal(await page.locator(":focus").evaluate((focused) => focused.closest("[aria-hidden=true]")), null);
  deepEqual(errors, []);
});

test("the calendar returns a range in order of time, without future days", options, async () => {
  // March 31 in New York, but already April 1 in UTC.
  const { page, errors } = await openSection("calendar", { ...mobile, timezoneId: "America/New_York" });
  await page.clock.setFixedTime("2026-04-01T01:00:00Z");
  const sheet = page.getByRole("dialog");
  const day = (number: number) => sheet.getByRole("button", { name: new RegExp(` ${number}, `), disabled: false });

  await page.getByText("Range", { exact: true }).tap();
  await page.getByText("Apply", { exact: true }).waitFor();
  await page.waitForTimeout(500); // until the sheet has slid in
  equal(await sheet.getByLabel("Wednesday, April 1, 2026").isDisabled(), true);

  // Swipe to the previous month.
  const { y = 0 } = (await day(1).boundingBox()) ?? {};
  await drag(page, { x: 80, y: y + 60 }, { x: 300, y: y + 60 });
  await sheet.getByText("February 2026", { exact: true }).waitFor();
  await page.waitForTimeout(1000); // the browser would treat an earlier tap as part of the swipe
  await day(15).tap();
  await day(9).tap();
  await page.getByText("Apply", { exact: true }).tap();
  await waitForText(page, "chosen", "Chosen: 2026-02-09 to 2026-02-15, cancelled 0 times");

  await page.getByText("Range", { exact: true }).tap();
  await sheet.getByText("February 2026", { exact: true }).waitFor();
  await sheet.getByTestId("backArrow").tap();
  await waitForText(page, "chosen", "Chosen: 2026-02-09 to 2026-02-15, cancelled 1 times");
  deepEqual(errors, []);
});
