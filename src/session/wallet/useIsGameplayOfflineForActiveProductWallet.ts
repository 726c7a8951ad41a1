import { isWeb } from "../../device/platform/platform";
import type { Product } from "../../foundation/product";
import { findProduct } from "../state/activeProduct";
import { useJurisdictionStore } from "../state/jurisdictionStore";

/** Whether the product being funded can't be played in the user's state at the moment. */
export function useIsGameplayOfflineForActiveProductWallet(funded: Product) {
  return useJurisdictionStore(({ jurisdiction = "", jurisdictionSettings }) => {
    const config = findProduct(jurisdictionSettings?.products, funded);
    const isIneligible = isWeb && jurisdictionSettings?.ineligibleStates?.includes(jurisdiction);
    return !config || config.gameplayOfflineStates.includes(jurisdiction) || isIneligible === true;
  });
}
