import { isWeb } from "../../device/platform/platform";
import type { Product } from "../../foundation/product";
import { findProduct } from "../state/activeProduct";
import { useJurisdictionStore } from "../state/jurisdictionStore";

/** Whether the product that the user deposits for can't be played in their state at the moment. */
export function useIsGameplayOfflineForActiveProductWallet(product: Product) {
  return useJurisdictionStore(({ jurisdiction = "", jurisdictionSettings }) => {
    const config = findProduct(jurisdictionSettings?.products, product);
    // Phones offer no product in an ineligible state, so only browsers have to check this.
    const isIneligible = isWeb && jurisdictionSettings?.ineligibleStates?.includes(jurisdiction);
    return !config || config.gameplayOfflineStates.includes(jurisdiction) || isIneligible === true;
  });
}
