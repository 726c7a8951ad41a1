import { isWeb } from "../../device/platform/platform";
import { findProduct } from "../state/activeProduct";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { useActiveWalletStore } from "./activeWallet";

/** Whether what is being paid in can't be played with here and now. */
export function useIsGameplayOfflineForActiveProductWallet() {
  const funded = useActiveWalletStore((state) => state.activeWalletProduct);
  return useJurisdictionStore(({ jurisdiction = "", jurisdictionSettings }) => {
    const config = findProduct(jurisdictionSettings?.products, funded);
    const isIneligible = isWeb && jurisdictionSettings?.ineligibleStates?.includes(jurisdiction);
    return !config || config.gameplayOfflineStates.includes(jurisdiction) || isIneligible === true;
  });
}
