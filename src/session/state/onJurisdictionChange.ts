import { createJurisdictionHeaders } from "../../foundation/rest/headers";
import { useJurisdictionStore } from "./jurisdictionStore";

const current = () => createJurisdictionHeaders().JURISDICTION;

/** Calls `work` whenever the jurisdiction that requests carry has changed. Returns an unsubscribe function. */
export function onJurisdictionChange(work: () => void) {
  let previous = current();
  return useJurisdictionStore.subscribe(() => {
    if (current() === previous) return;
    previous = current();
    work();
  });
}
