import { useEffect } from "react";
import { useJurisdictionStore } from "../state/jurisdictionStore";

/** Puts the gallery into a state where everything is on offer, unless the app has been somewhere already. */
export function useLocalState() {
  useEffect(() => {
    const { jurisdiction, actions } = useJurisdictionStore.getState();
    if (!jurisdiction) void actions.setJurisdictionAndUpdateSettings("NJ", "manual");
  }, []);
}
