import { useIsFocused } from "@react-navigation/native";
import { useLayoutEffect } from "react";
import { useResumeEffect } from "../../foundation/effects/resumeEffects";
import { getBalances, useActiveWalletStore } from "./activeWallet";
import type { PaymentWallet } from "./paymentWallet";

const reload = () => {
  const { loadWallets } = useActiveWalletStore.getState();
  loadWallets().catch(() => {}); // the query cache logs it
};

/** Returns a wallet's balances, refetched whenever the user returns to the screen. */
export function useWalletBalances({ product }: Pick<PaymentWallet, "product">) {
  useResumeEffect(reload);
  const wallet = useActiveWalletStore((state) => state.wallets[product]);
  return { wallet, ...getBalances(wallet) };
}

/**
 * Makes the focused screen's wallet the active one, for analytics and the account page. A layout effect, so that this
 * happens before the screen itself reports anything.
 */
export function useMakeWalletActive(wallet: PaymentWallet | undefined) {
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    if (isFocused && wallet) useActiveWalletStore.getState().setActiveWallet(wallet.product, wallet.jurisdiction);
  }, [isFocused, wallet]);
}
