import { useFocusEffect } from "@react-navigation/native";
import { useCallback } from "react";
import { Product } from "../../foundation/product";
import { productNames } from "../state/activeProduct";
import { productFlag } from "../state/flagsAndSettings";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { switchActiveWallet, useActiveWalletStore } from "./activeWallet";
import { useWalletBalances } from "./useWalletBalances";

export const useSwitchActiveWallet = () => switchActiveWallet;

/** Selects the active product's wallet if none is selected, for example after `navigateHome`. */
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

/** Where the state allows it, the user can switch if both wallets hold money or both products are offered. */
function useShowWalletSwitcher() {
  const isAllowed = useJurisdictionStore(productFlag("wallet_switcher_enabled"));
  const areBothOffered = useJurisdictionStore(({ jurisdictionSettings }) =>
    [Product.Pickem, Product.Sportsbook].every((product) =>
      jurisdictionSettings?.products?.some(({ uid }) => uid === product),
    ),
  );
  const doBothHoldMoney = useActiveWalletStore(
    ({ wallets }) => Number(wallets.pickem.total) > 0 && Number(wallets.betting.total) > 0,
  );
  return isAllowed && (areBothOffered || doBothHoldMoney);
}

/**
 * The wallet that the user is looking at, refetched whenever they return to the screen. A payment's own screens have its
 * wallet in their params, and use `useWalletBalances`.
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
