import { links } from "../links/links";
import type { OpenBrowserSession } from "./types";

export const openBrowserSession: OpenBrowserSession = async (address) => {
  await links.open(address);
  return false; // the app can't see whether the page in the other tab redirects to it
};
