import { equal } from "node:assert/strict";
import type { Page } from "playwright-core";

/** What has the keyboard's focus, be it in a web page inside the screen, and whether something lies over it. */
export async function readFocus(page: Page) {
  for (const frame of page.frames()) {
    const focused = frame.locator(":focus");
    if ((await focused.count()) === 0) continue;
    return focused.evaluate((element) => {
      const { x, y, width, height } = element.getBoundingClientRect();
      const top = element.ownerDocument.elementFromPoint(x + width / 2, y + height / 2);
      const takesNoTaps = getComputedStyle(element).pointerEvents === "none";
      // What only scrolls holds the text of everything in it.
      const text = element.matches("div:not([role])") ? "" : element.textContent;
      return { name: element.ariaLabel ?? text ?? "", isCovered: !takesNoTaps && !element.contains(top) };
    });
  }
  return { name: "nothing", isCovered: false };
}

/** Goes on to what is called so. */
export async function goTo(page: Page, name: string, goOn: "Tab" | "Shift+Tab" = "Tab") {
  const passed: string[] = [];
  while (passed.length < 60) {
    await page.keyboard.press(goOn);
    let focus = await readFocus(page);
    // A sheet lies over the middle of its own backdrop.
    const isCovered = () => focus.isCovered && focus.name !== "Hide sheet";
    // What slides in comes under its middle at the end.
    for (let looks = 0; isCovered() && looks < 20; looks += 1) {
      await page.waitForTimeout(50);
      focus = await readFocus(page);
    }
    equal(isCovered(), false, `"${focus.name}" is covered`);
    if (focus.name.includes(name)) return;
    passed.push(focus.name);
  }
  throw new Error(`${goOn} doesn't lead to "${name}", but to ${passed.join(", ")}`);
}
