import { useMemo, useState } from "react";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { useActiveWalletStore } from "./activeWallet";
import { getWalletForJurisdiction, getWalletForProduct, type PaymentWallet } from "./paymentWallet";

/**
 * Returns the wallet of a page that the account screen opens: the given one, or else the one that the account screen
 * showed at that moment. If a link opens a payment in the meantime, it stays the same.
 */
export function usePageWallet(given?: PaymentWallet) {
  const [product] = useState(() => useActiveWalletStore.getState().activeWalletProduct);
  const jurisdiction = useJurisdictionStore(() => getWalletForProduct(product).jurisdiction);
  return useMemo(() => given ?? getWalletForJurisdiction(jurisdiction), [given, jurisdiction]);
}
