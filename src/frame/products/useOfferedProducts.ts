import { useMemo } from "react";
import { Product } from "../../foundation/product";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { getProductType } from "../../session/state/stateConfiguration";

/** What the state offers, in its own order. */
export function useOfferedProducts() {
  const products = useJurisdictionStore((state) => state.jurisdictionSettings?.products);
  return useMemo(
    () => (products ?? []).map(({ uid }) => getProductType(uid)).filter((product) => product !== Product.None),
    [products],
  );
}
