import { useEffect } from "react";
import { runAfterInteractions } from "../../foundation/effects/scheduling";
import { frameRoutes } from "../../frame/frameRoutes";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { useJurisdictionStore } from "../../session/jurisdictionStore";
import { PickemHome, SbkHome } from "../homes/homeScreens";

const isHomeOpen = () => /Home$/.test(navigationRef.getRootState()?.routes[0]?.name ?? "");
const canSwitch = () => (useJurisdictionStore.getState().jurisdictionSettings?.products?.length ?? 0) > 1;

function fetchSwitch() {
  for (const screen of [frameRoutes.ProductTransitionScreen.screen, PickemHome, SbkHome])
    screen.fetch?.().catch(() => {});
}

/** Fetches the other product's home once the first one stands: a switch must not wait for code. */
export function useSwitchAhead() {
  useEffect(() => {
    const stop = navigationRef.addListener("state", () => {
      if (!isHomeOpen() || !canSwitch()) return;
      stop();
      runAfterInteractions(fetchSwitch);
    });
    return stop;
  }, []);
}
