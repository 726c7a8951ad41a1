import { sleep } from "../../foundation/effects/scheduling";
import { actions } from "../../session/user/actions";
import type { WayIn } from "./findWayIn";
import { opensAtSplash } from "./opensAtSplash";
import { beginSearch, type Search } from "./search";
import { getStoredChoice } from "./storedChoice";

/** Longer than this, the page's own picture can't stand in for the splash screen, which offers another try. */
const LONGEST_WAIT = 1500;

let search: Search | undefined;
let route: WayIn["route"];

/**
 * Looks for the way in while a browser still shows the page's own picture of the splash screen: the app then draws one
 * screen only. Ends in any case. What it hasn't found by then is left to the splash screen.
 */
export async function searchAhead() {
  if (!opensAtSplash()) return;
  await actions.hydrate();
  search = beginSearch(getStoredChoice());
  const wayIn = await Promise.race([search.wayIn, sleep(LONGEST_WAIT)]);
  route = wayIn?.route;
  if (route) search = undefined;
}

/** The search that began before the splash screen was there, for the first who asks. */
export function takeSearchAhead() {
  const begun = search;
  search = undefined;
  return begun;
}

/** What the app begins with, where that was found in time. */
export const getFirstRoute = () => route;
