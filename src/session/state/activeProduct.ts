import { useCallback, useMemo } from "react";
import { Product } from "../../foundation/product";
import { productFlag, type WithSettings } from "./flagsAndSettings";
import { useJurisdictionStore } from "./jurisdictionStore";
import { getProductType, type ProductConfig } from "./stateConfiguration";

/** What users call the products. */
export const productNames: Record<Product, string> = { pickem: "Fantasy", betting: "Sportsbook", none: "" };

export const findProduct = (products: ProductConfig[] | undefined, product: Product) =>
  products?.find(({ uid }) => getProductType(uid) === product);

export function useAvailableProducts() {
  const products = useJurisdictionStore((state) => state.jurisdictionSettings?.products);
  return {
    /** The product's configuration, or undefined if the state doesn't offer it. */
    isProductAvailable: useCallback((product: Product) => findProduct(products, product), [products]),
    isProductActive: (product: Product) => product === useJurisdictionStore.getState().product,
  };
}

/** Returns the products that the state offers, in the order of its settings. */
export function useOfferedProductTypes() {
  const products = useJurisdictionStore((state) => state.jurisdictionSettings?.products);
  return useMemo(
    () => (products ?? []).map(({ uid }) => getProductType(uid)).filter((product) => product !== Product.None),
    [products],
  );
}

export const useActiveProductName = () => productNames[useJurisdictionStore((state) => state.product)];

export const useActiveProductConfig = () =>
  useJurisdictionStore((state) => findProduct(state.jurisdictionSettings?.products, state.product));

/** Whether the bet slip receives realtime updates: always in the sportsbook, and in Picks if its settings say so. */
export const isNativeSportsbook = (state: WithSettings & { product: Product }) =>
  state.product === Product.Sportsbook || productFlag("native_sportsbook_enabled")(state);

export const useIsNativeSportsbook = () => useJurisdictionStore(isNativeSportsbook);

export const useIsGuestAllowedInCurrentJurisdiction = () => useJurisdictionStore(productFlag("guest_session_enabled"));
