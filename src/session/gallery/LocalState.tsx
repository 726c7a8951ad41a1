import { type PropsWithChildren, useEffect } from "react";
import { useJurisdictionStore } from "../state/jurisdictionStore";

/**
 * Puts the gallery into a state where everything is on offer, unless the app has been somewhere already. What it shows
 * waits for that: all that was read before would be read again.
 */
export function LocalState({ children }: PropsWithChildren) {
  const isSomewhere = useJurisdictionStore(({ jurisdiction }) => !!jurisdiction);
  useEffect(() => {
    const { jurisdiction, actions } = useJurisdictionStore.getState();
    if (!jurisdiction) void actions.setJurisdictionAndUpdateSettings("NJ", "manual");
  }, []);
  return isSomewhere ? children : null;
}
