import { createJurisdictionHeaders } from "../../foundation/rest/headers";
import { useJurisdictionStore } from "./jurisdictionStore";

const getRequestJurisdiction = () => createJurisdictionHeaders().JURISDICTION;

/**
 * Calls `onChange` when the jurisdiction in requests has changed: the US state, or "FANTASY" for Picks in every state.
 * Returns an unsubscribe function.
 */
export function onJurisdictionChange(onChange: () => void) {
  let previous = getRequestJurisdiction();
  return useJurisdictionStore.subscribe(() => {
    if (getRequestJurisdiction() === previous) return;
    previous = getRequestJurisdiction();
    onChange();
  });
}
