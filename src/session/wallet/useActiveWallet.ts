import { useFocusEffect } from "@react-navigation/native";
import { useCallback } from "react";
import { Product } from "../../foundation/product";
import { productNames } from "../state/activeProduct";
import { productFlag } from "../state/flagsAndTexts";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { switchActiveWallet, useActiveWalletStore } from "./activeWallet";
import { useWalletBalances } from "./useWalletBalances";

export const useSwitchActiveWallet = () => switchActiveWallet;

/** Until the user chooses a wallet, the screen works on that of the product being played. */
function useInitialWallet() {
  const jurisdiction = useJurisdictionStore((state) => state.jurisdiction);
  const product = useJurisdictionStore((state) => state.product);
  const activeWalletProduct = useActiveWalletStore((state) => state.activeWalletProduct);
  useFocusEffect(
    useCallback(() => {
      if (jurisdiction && activeWalletProduct === Product.None) switchActiveWallet(product);
    }, [jurisdiction, product, activeWalletProduct]),
  );
}

/** The user may choose where both wallets hold something or both products are played. */
function useShowWalletSwitcher() {
  const isAllowed = useJurisdictionStore(productFlag("wallet_switcher_enabled"));
  const areBothOffered = useJurisdictionStore(({ jurisdictionSettings }) =>
    [Product.Pickem, Product.Sportsbook].every((product) =>
      jurisdictionSettings?.products?.some(({ uid }) => uid === product),
    ),
  );
  const areBothFilled = useActiveWalletStore(
    ({ wallets }) => Number(wallets.pickem.total) > 0 && Number(wallets.betting.total) > 0,
  );
  return isAllowed && (areBothOffered || areBothFilled);
}

/**
 * The wallet that the user looks at, read anew whenever the screen is returned to. It is for the screens from which payments
 * begin. Those of a payment have its wallet in their params, and `useWalletBalances`.
 */
export function useActiveWallet() {
  useInitialWallet();
  const showWalletSwitcher = useShowWalletSwitcher();
  const { wallets, activeWalletProduct, walletLoading } = useActiveWalletStore();
  return {
    ...useWalletBalances({ product: activeWalletProduct }),
    activeWalletProductName: productNames[activeWalletProduct],
    activeWalletProduct,
    showWalletSwitcher,
    wallets,
    walletLoading,
  };
}
