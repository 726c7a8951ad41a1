import { type PropsWithChildren, useLayoutEffect, useState } from "react";
import { Product } from "../../foundation/product";
import { playProduct } from "../../frame/navigation/homeNavigation";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

/**
 * A product's home, which plays its own product however it has come: a browser's buttons bring back that of the other
 * one. Nothing in it begins before.
 */
export function HomeOf({ product, children }: PropsWithChildren<{ product: Product }>) {
  const [isPlayed, setIsPlayed] = useState(() => {
    const { product: played } = useJurisdictionStore.getState();
    return played === product || played === Product.None;
  });
  useLayoutEffect(() => {
    if (isPlayed) return;
    playProduct(product);
    setIsPlayed(true);
  }, [isPlayed, product]);
  return isPlayed ? children : null;
}
