import { createJurisdictionHeaders } from "../../foundation/rest/headers";
import { useJurisdictionStore } from "./jurisdictionStore";

const current = () => createJurisdictionHeaders().JURISDICTION;

/** Calls back whenever the services are asked for another state or product than before. Gives the way to stop it. */
export function onJurisdictionChange(work: () => void) {
  let asked = current();
  return useJurisdictionStore.subscribe(() => {
    if (current() === asked) return;
    asked = current();
    work();
  });
}
