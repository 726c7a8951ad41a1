import { createJurisdictionHeaders } from "../../foundation/rest/headers";
import { useJurisdictionStore } from "./jurisdictionStore";

const getRequestJurisdiction = () => createJurisdictionHeaders().JURISDICTION;

/** Calls `onChange` whenever the jurisdiction that requests carry has changed. Returns an unsubscribe function. */
export function onJurisdictionChange(onChange: () => void) {
  let previous = getRequestJurisdiction();
  return useJurisdictionStore.subscribe(() => {
    if (getRequestJurisdiction() === previous) return;
    previous = getRequestJurisdiction();
    onChange();
  });
}
