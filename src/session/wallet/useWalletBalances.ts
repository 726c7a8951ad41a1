import { useFocusEffect } from "@react-navigation/native";
import { useCallback } from "react";
import { useResumeEffect } from "../../foundation/effects/resumeEffects";
import { logger } from "../../foundation/logging/logger";
import { toFraction } from "../../foundation/money/money";
import { useActiveWalletStore } from "./activeWallet";
import type { PaymentWallet } from "./paymentWallet";

const reload = () => {
  const { loadWallets } = useActiveWalletStore.getState();
  loadWallets().catch((error) => logger.error("[wallet]", "Error loading wallets", error));
};

/** What a wallet holds, read anew whenever the screen is returned to. Amounts are cut to cents. */
export function useWalletBalances({ product }: Pick<PaymentWallet, "product">) {
  useResumeEffect(reload);
  const wallet = useActiveWalletStore((state) => state.wallets[product]);
  return {
    wallet,
    balance: toFraction(wallet.real_amount),
    total: toFraction(wallet.total),
    bonus: toFraction(wallet.bonus_amount),
    kivoBucks: toFraction(wallet.free_amount),
  };
}

/** For the screens of a payment: while one is in front, analytics and the account page name the wallet of its payment. */
export function useShownWallet({ product, jurisdiction }: PaymentWallet) {
  useFocusEffect(
    useCallback(() => useActiveWalletStore.getState().setActiveWallet(product, jurisdiction), [product, jurisdiction]),
  );
}
