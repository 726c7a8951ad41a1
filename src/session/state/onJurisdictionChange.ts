import { createJurisdictionHeaders } from "../../foundation/rest/headers";
import { useJurisdictionStore } from "./jurisdictionStore";

const current = () => createJurisdictionHeaders().JURISDICTION;

/** Calls `work` whenever the jurisdiction that requests carry has changed. Returns an unsubscribe function. */
export function onJurisdictionChange(work: () => void) {
  let asked = current();
  return useJurisdictionStore.subscribe(() => {
    if (current() === asked) return;
    asked = current();
    work();
  });
}
