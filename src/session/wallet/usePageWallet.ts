import { useMemo, useState } from "react";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { useActiveWalletStore } from "./activeWallet";
import { getWalletForJurisdiction, getWalletForProduct, type PaymentWallet } from "./paymentWallet";

/**
 * Returns the wallet of a page that the account screen opens: `routeWallet` if its route names one, or else the wallet that
 * the account screen showed when the page opened. It stays the same if a link opens a payment in the meantime.
 */
export function usePageWallet(routeWallet?: PaymentWallet) {
  const [product] = useState(() => useActiveWalletStore.getState().activeWalletProduct);
  // Subscribes to the store, because `getWalletForProduct` reads it. Selects a text, so that the wallet below stays the same object.
  const jurisdiction = useJurisdictionStore(() => getWalletForProduct(product).jurisdiction);
  return useMemo(() => routeWallet ?? getWalletForJurisdiction(jurisdiction), [routeWallet, jurisdiction]);
}
