import { entranceRoutes } from "../../entrance/entranceRoutes";
import { sleep } from "../../foundation/effects/scheduling";
import { Product } from "../../foundation/product";
import type { RouteScreen } from "../../frame/navigation/routes";
import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { PickemHome, SbkHome } from "../homes/homeScreens";

const longestWait = 3000;

/** Loads a screen's code. Ends in any case: what is still missing loads when the screen opens. */
export const fetchScreen = async (screen: RouteScreen) => {
  await Promise.race([screen.fetch?.().catch(() => {}), sleep(longestWait)]);
};

/** The screen that most likely comes after the splash screen. */
export function guessNextScreen(): RouteScreen {
  const state = useJurisdictionStore.getState();
  if (!user.session && !productFlag("guest_session_enabled")(state)) return entranceRoutes.Launch.screen;
  return state.product === Product.Sportsbook ? SbkHome : PickemHome;
}
