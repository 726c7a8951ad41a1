import type { Page } from "playwright-core";

/** Whatever a finger can press now, with its name: nothing while the middle of the screen is blank or only waits. */
const findWaysOn = (page: Page) =>
  page.evaluate(() => {
    const centreOf = (element: Element) => {
      const { left, top, width, height } = element.getBoundingClientRect();
      return { x: left + width / 2, y: top + height / 2 };
    };
    const isInReach = (element: Element) => {
      const { x, y } = centreOf(element);
      return element.contains(document.elementFromPoint(x, y));
    };
    const saysSomething = (element: Element) => {
      const place = centreOf(element).y / innerHeight;
      const isContent = element.matches("iframe") || [...element.childNodes].some((node) => node.nodeName === "#text");
      return isContent && place > 0.15 && place < 0.85 && !element.closest("[aria-busy=true]") && isInReach(element);
    };
    if (![...document.body.querySelectorAll("*")].some(saysSomething)) return [];
    return [...document.querySelectorAll("button, [role=button], [role=tab], [role=link], [role=radio], a")]
      .filter((element) => element.ariaDisabled !== "true" && isInReach(element))
      .map((element) => ({ ...centreOf(element), name: element.ariaLabel || element.textContent || "?" }));
  });

/** Gives them as soon as there are any, and none when nobody would wait any longer. */
export async function waitForWayOn(page: Page) {
  const deadline = Date.now() + 15_000;
  // A page that couldn't load its scripts loads itself again, and can't be asked as it leaves.
  const look = () => findWaysOn(page).catch(() => []);
  let ways = await look();
  while (ways.length === 0 && Date.now() < deadline) {
    await page.waitForTimeout(100);
    ways = await look();
  }
  return ways;
}
