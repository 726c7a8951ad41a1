import { links } from "../links/links";
import type { OpenBrowserSession } from "./types";

export const openBrowserSession: OpenBrowserSession = async (address) => {
  await links.open(address);
  return false; // not known to have redirected to the app, which can't see the page in the other tab
};
