import { useFocusEffect } from "@react-navigation/native";
import { useCallback } from "react";
import { useResumeEffect } from "../../foundation/effects/resumeEffects";
import { logger } from "../../foundation/logging/logger";
import { toFraction } from "../../foundation/money/money";
import { Product } from "../../foundation/product";
import { productNames } from "../state/activeProduct";
import { productFlag } from "../state/flagsAndTexts";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { switchActiveWallet, useActiveWalletStore } from "./activeWallet";

export const useSwitchActiveWallet = () => switchActiveWallet;

const reload = () => {
  const { loadWallets } = useActiveWalletStore.getState();
  loadWallets().catch((error) => logger.error("[wallet]", "Error loading wallets", error));
};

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

/** The wallet that money screens work on, read anew whenever the screen is returned to. Amounts are cut to cents. */
export function useActiveWallet() {
  useInitialWallet();
  useResumeEffect(reload);
  const showWalletSwitcher = useShowWalletSwitcher();
  const { wallets, activeWalletProduct, walletLoading } = useActiveWalletStore();
  const wallet = wallets[activeWalletProduct];
  return {
    wallet,
    balance: toFraction(wallet.real_amount),
    total: toFraction(wallet.total),
    bonus: toFraction(wallet.bonus_amount),
    kivoBucks: toFraction(wallet.free_amount),
    activeWalletProductName: productNames[activeWalletProduct],
    activeWalletProduct,
    showWalletSwitcher,
    wallets,
    walletLoading,
  };
}
