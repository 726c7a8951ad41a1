import { useEffect } from "react";
import { runAfterInteractions } from "../../foundation/effects/scheduling";
import { frameRoutes } from "../../frame/frameRoutes";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { PickemHome, SbkHome } from "../homes/homeScreens";

/** Where a product can be changed. */
const places = ["PickemHome", "SBKHome", "MaintenanceScreen"];
const isInPlace = () => places.includes(navigationRef.getRootState()?.routes[0]?.name ?? "");
const canSwitch = () => (useJurisdictionStore.getState().jurisdictionSettings?.products?.length ?? 0) > 1;

function fetchSwitch() {
  for (const screen of [frameRoutes.ProductTransitionScreen.screen, PickemHome, SbkHome])
    screen.fetch?.().catch(() => {});
}

/** Fetches the other product's home once the first one has opened: a switch must not wait for code. */
export function useSwitchAhead() {
  useEffect(() => {
    const stop = navigationRef.addListener("state", () => {
      if (!isInPlace() || !canSwitch()) return;
      stop();
      runAfterInteractions(fetchSwitch);
    });
    return stop;
  }, []);
}
