import { entranceRoutes } from "../../entrance/entranceRoutes";
import { sleep } from "../../foundation/effects/scheduling";
import { Product } from "../../foundation/product";
import type { RouteScreen } from "../../frame/navigation/routes";
import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { PickemHome, SbkHome } from "../homes/homeScreens";
import { findWayIn, type WayIn } from "./findWayIn";

const longestWait = 3000;

/** Loads a screen's code. Ends in any case: what is still missing loads when the screen opens. */
const fetchScreen = async (screen: RouteScreen) => {
  await Promise.race([screen.fetch?.().catch(() => {}), sleep(longestWait)]);
};

/** The screen that most likely comes after the splash screen. */
function guessNextScreen(): RouteScreen {
  const state = useJurisdictionStore.getState();
  if (!user.session && !productFlag("guest_session_enabled")(state)) return entranceRoutes.Launch.screen;
  return state.product === Product.Sportsbook ? SbkHome : PickemHome;
}

export type Search = {
  /** Comes once the code of its screen is here, too. Nothing means that nobody answered. */
  wayIn: Promise<WayIn | undefined>;
  /** From now on the search changes nothing any more. */
  abandon: () => void;
};

/** Looks for the way into the app, and fetches the screen that most likely stands there. */
export function beginSearch(chosenState: string | undefined): Search {
  let isWanted = true;
  const nextScreen = fetchScreen(guessNextScreen());
  const search = async () => {
    const wayIn = await findWayIn({ chosenState, isWanted: () => isWanted });
    if (wayIn) await (wayIn.screen ? fetchScreen(wayIn.screen) : nextScreen);
    return wayIn;
  };
  return {
    wayIn: search(),
    abandon() {
      isWanted = false;
    },
  };
}
