import { useCallback, useMemo } from "react";
import { isWeb } from "../../device/platform/platform";
import { URLS } from "../../foundation/config/urls";
import { logger } from "../../foundation/logging/logger";
import { Product } from "../../foundation/product";
import { useActiveWalletStore } from "../wallet/activeWallet";
import { globalText, productFlag, productText } from "./flagsAndTexts";
import { getProductType } from "./getProductType";
import { useJurisdictionStore } from "./jurisdictionStore";
import type { ProductConfig } from "./stateConfiguration";

/** What users call the products. */
export const productNames: Record<Product, string> = { pickem: "Fantasy", betting: "Sportsbook", none: "" };

const findProduct = (products: ProductConfig[] | undefined, product: Product) =>
  products?.find(({ uid }) => getProductType(uid) === product);

export function useAvailableProducts() {
  const products = useJurisdictionStore((state) => state.jurisdictionSettings?.products);
  return {
    /** The product's configuration where the state offers it. */
    isProductAvailable: useCallback((product: Product) => findProduct(products, product), [products]),
    isProductActive: (product: Product) => product === useJurisdictionStore.getState().product,
  };
}

export const useActiveProductName = () => productNames[useJurisdictionStore((state) => state.product)];

export const useActiveProductConfig = () =>
  useJurisdictionStore((state) => findProduct(state.jurisdictionSettings?.products, state.product));

/** Whether the sportsbook's screens are the app's own. */
export const isNativeSportsbook = (state: Parameters<ReturnType<typeof productFlag>>[0] & { product: Product }) =>
  state.product === Product.Sportsbook || productFlag("native_sportsbook_enabled")(state);

export const useIsNativeSportsbook = () => useJurisdictionStore(isNativeSportsbook);

export const useIsGuestAllowedInCurrentJurisdiction = () => useJurisdictionStore(productFlag("guest_session_enabled"));

/** Whether what is being paid in can't be played with here and now. */
export function useIsGameplayOfflineForActiveProductWallet() {
  const funded = useActiveWalletStore((state) => state.activeWalletProduct);
  return useJurisdictionStore(({ jurisdiction = "", jurisdictionSettings }) => {
    const config = findProduct(jurisdictionSettings?.products, funded);
    const isIneligible = isWeb && jurisdictionSettings?.ineligibleStates?.includes(jurisdiction);
    return !config || config.gameplayOfflineStates.includes(jurisdiction) || isIneligible === true;
  });
}

const DEFAULT_MINUTES = 15;

/** How long texts of the CMS stay fresh, in milliseconds. */
export function usePrismicStaleTime() {
  const text = useJurisdictionStore(globalText("UserSettings", "prismic_cache_minutes")) ?? `${DEFAULT_MINUTES}`;
  return useMemo(() => {
    const minutes = Number.parseInt(text, 10);
    if (!Number.isNaN(minutes)) return minutes * 60_000;
    logger.warn("[Prismic]", "prismic_cache_minutes is no number", text);
    return DEFAULT_MINUTES * 60_000;
  }, [text]);
}

/** The help centre: the state's own where it names one. */
export const useSupportUrl = () => useJurisdictionStore(productText("URLS", "SUPPORT_URL")) || URLS.SUPPORT_URL;
