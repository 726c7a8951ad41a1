import { entranceRoutes } from "../../entrance/entranceRoutes";
import { sleep } from "../../foundation/effects/scheduling";
import { Product } from "../../foundation/product";
import type { RouteScreen } from "../../frame/navigation/routes";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { actions } from "../../session/user/actions";
import { user } from "../../session/user/user";
import { PickemHome, SbkHome } from "../homes/homeScreens";
import { type Destination, findDestination } from "./findDestination";
import { getChosenState, opensAtSplash } from "./startConditions";

/** How long the start waits for a screen's code. */
const CODE_TIMEOUT_MS = 3000;

/** Loads a screen's code. Always resolves: if the code is still missing, it loads when the screen opens. */
const fetchScreen = async (screen: RouteScreen) => {
  await Promise.race([screen.fetch?.().catch(() => {}), sleep(CODE_TIMEOUT_MS)]);
};

function guessFirstScreen(): RouteScreen {
  const state = useJurisdictionStore.getState();
  if (!user.session && !productFlag("guest_session_enabled")(state)) return entranceRoutes.Launch.screen;
  return state.product === Product.Sportsbook ? SbkHome : PickemHome;
}

export type FirstScreenSearch = {
  /** Resolves with the first screen, or with undefined if a retry may help. */
  destination: Promise<Destination | undefined>;
  /** After this call, the search has no effect. */
  abandon: () => void;
};

/** Starts to find the user's first screen, and prefetches the most likely one. `chosenState` is a US state, if the user has chosen one. */
export function startFirstScreenSearch(chosenState: string | undefined): FirstScreenSearch {
  let isWanted = true;
  const guessedScreenIsLoaded = fetchScreen(guessFirstScreen());
  const search = async () => {
    const destination = await findDestination({ chosenState, isWanted: () => isWanted });
    // A destination without a `screen` is usually the guessed one.
    if (destination) await (destination.screen ? fetchScreen(destination.screen) : guessedScreenIsLoaded);
    return destination;
  };
  return {
    destination: search(),
    abandon() {
      isWanted = false;
    },
  };
}

/** How long the page's static picture stays. Then the splash screen replaces it, which offers a retry. */
const EARLY_SEARCH_TIMEOUT_MS = 1500;

let earlySearch: FirstScreenSearch | undefined;
let firstRoute: Destination["route"];

/**
 * Finds the first screen while a browser still shows the page's static picture of the splash screen, so that the app
 * renders only one screen. Always resolves. If it takes too long, the splash screen continues the search.
 */
export async function findFirstRouteEarly() {
  if (!opensAtSplash()) return;
  await actions.hydrate();
  earlySearch = startFirstScreenSearch(getChosenState());
  const destination = await Promise.race([earlySearch.destination, sleep(EARLY_SEARCH_TIMEOUT_MS)]);
  firstRoute = destination?.route;
  if (firstRoute) earlySearch = undefined;
}

/** Returns the search that began before the splash screen mounted, to the first caller only. */
export function takeEarlySearch() {
  const search = earlySearch;
  earlySearch = undefined;
  return search;
}

/** Returns the app's first route, if it was found in time. */
export const getFirstRoute = () => firstRoute;
