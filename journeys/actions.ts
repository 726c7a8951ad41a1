import type { FrameLocator, Page } from "playwright-core";

/** Presses a button. Of several with this name it is that in front. */
export const press = (page: Page | FrameLocator, name: string | RegExp) =>
  page.getByRole("button", { name, exact: true }).last().click();

export const openLink = (page: Page, link: string) => page.evaluate((to) => window.phone?.openLink(to), link);
