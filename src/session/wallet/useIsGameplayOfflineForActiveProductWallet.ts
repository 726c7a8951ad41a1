import { isWeb } from "../../device/platform/platform";
import type { Product } from "../../foundation/product";
import { findProduct } from "../state/activeProduct";
import { useJurisdictionStore } from "../state/jurisdictionStore";

/** Whether what is being paid in can't be played with here and now. */
export function useIsGameplayOfflineForActiveProductWallet(funded: Product) {
  return useJurisdictionStore(({ jurisdiction = "", jurisdictionSettings }) => {
    const config = findProduct(jurisdictionSettings?.products, funded);
    const isIneligible = isWeb && jurisdictionSettings?.ineligibleStates?.includes(jurisdiction);
    return !config || config.gameplayOfflineStates.includes(jurisdiction) || isIneligible === true;
  });
}
