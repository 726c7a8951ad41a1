import type { Product } from "../../foundation/product";
import { createJurisdictionHeaders } from "../../foundation/rest/headers";
import { useJurisdictionStore } from "./jurisdictionStore";

/**
 * Calls `onChange` when the jurisdiction in a product's requests has changed, by default in those of the current one: the US state, or
 * "FANTASY" for Picks in every state. Returns an unsubscribe function.
 */
export function onJurisdictionChange(onChange: () => void, product?: Product) {
  const getRequestJurisdiction = () => createJurisdictionHeaders(product).JURISDICTION;
  let previous = getRequestJurisdiction();
  return useJurisdictionStore.subscribe(() => {
    if (getRequestJurisdiction() === previous) return;
    previous = getRequestJurisdiction();
    onChange();
  });
}
