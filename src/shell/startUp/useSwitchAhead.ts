import { useEffect } from "react";
import { frameRoutes } from "../../frame/frameRoutes";
import { fetchAhead } from "../../frame/navigation/fetchAhead";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { PickemHome, SbkHome } from "../homes/homeScreens";

/** Where a product can be changed. */
const places = ["PickemHome", "SBKHome", "MaintenanceScreen"];
const isInPlace = () => places.includes(navigationRef.getRootState()?.routes[0]?.name ?? "");
const canSwitch = () => (useJurisdictionStore.getState().jurisdictionSettings?.products?.length ?? 0) > 1;

/** Fetches the other product's home once the first one has opened: a switch must not wait for code. */
export function useSwitchAhead() {
  useEffect(() => {
    const stop = navigationRef.addListener("state", () => {
      if (!isInPlace() || !canSwitch()) return;
      stop();
      fetchAhead([frameRoutes.ProductTransitionScreen.screen, PickemHome, SbkHome]);
    });
    return stop;
  }, []);
}
