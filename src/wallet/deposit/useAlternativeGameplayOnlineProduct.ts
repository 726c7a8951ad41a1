import type { Product } from "../../foundation/product";
import { getProductType } from "../../session/state/getProductType";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useActiveWalletStore } from "../../session/wallet/activeWallet";

/** The one other product that could be paid into and played here and now. */
export function useAlternativeGameplayOnlineProduct(): Product | undefined {
  const funded = useActiveWalletStore((state) => state.activeWalletProduct);
  return useJurisdictionStore(({ jurisdiction = "", jurisdictionSettings }) => {
    const others = jurisdictionSettings?.products?.filter(({ uid }) => getProductType(uid) !== funded) ?? [];
    const [other] = others;
    if (!other || others.length > 1 || other.gameplayOfflineStates.includes(jurisdiction)) return undefined;
    return getProductType(other.uid);
  });
}
