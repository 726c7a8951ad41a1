import type { FrameLocator, Locator, Page } from "playwright-core";

/** Presses a button. Of several with this name it is that in front. */
export const press = (page: Page | FrameLocator, name: string | RegExp) =>
  page.getByRole("button", { name, exact: true }).last().click();

export const openLink = (page: Page, link: string) => page.evaluate((to) => window.phone?.openLink(to), link);

/** Presses what slides in, once it has come to a stand: until then a press only stops it. */
export async function pressOnceStill(button: Locator) {
  const readPlace = async () => (await button.boundingBox())?.x;
  for (let place: number | undefined; place === undefined || place !== (await readPlace()); ) {
    place = await readPlace();
    await button.page().waitForTimeout(100);
  }
  await button.click();
}
