import { entranceRoutes } from "../../entrance/entranceRoutes";
import { sleep } from "../../foundation/effects/scheduling";
import { Product } from "../../foundation/product";
import { frameRoutes } from "../../frame/frameRoutes";
import { useJurisdictionStore } from "../../session/jurisdictionStore";
import { productFlag } from "../../session/settings";
import { user } from "../../session/user";
import { PickemHome, SbkHome } from "../homes/homeScreens";

const longestWait = 3000;

const fetch = (...screens: { fetch?: () => Promise<unknown> }[]) =>
  Promise.all(screens.map((screen) => screen.fetch?.())).catch(() => {});

/** Loads the code of the screen that most likely comes next. Ends in any case: a screen can also load on opening. */
export async function fetchNextScreen() {
  const state = useJurisdictionStore.getState();
  const home = state.product === Product.Sportsbook ? SbkHome : PickemHome;
  const goesHome = user.session || productFlag("guest_session_enabled")(state);
  const screen = goesHome ? home : entranceRoutes.Launch.screen;
  await Promise.race([fetch(screen), sleep(longestWait)]);
  // What may come instead. Nobody waits for it.
  void fetch(frameRoutes.AllowLocation.screen, frameRoutes.ErrorModal.screen);
}
