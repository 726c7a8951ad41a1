import { useMemo, useState } from "react";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { useActiveWalletStore } from "./activeWallet";
import { type PaymentWallet, walletIn, walletOf } from "./paymentWallet";

/**
 * The wallet of a page that the account leads to: the one that it was opened for, by default the one that the account showed
 * then. A payment that a link opens meanwhile doesn't change it.
 */
export function usePageWallet(given?: PaymentWallet) {
  const [product] = useState(() => useActiveWalletStore.getState().activeWalletProduct);
  const jurisdiction = useJurisdictionStore(() => walletOf(product).jurisdiction);
  return useMemo(() => given ?? walletIn(jurisdiction), [given, jurisdiction]);
}
