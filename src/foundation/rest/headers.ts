import { useMemo } from "react";
import { useSource } from "../ports";
import { Product } from "../product";
import { currentJurisdiction, currentUser } from "../user";

/** The `JURISDICTION` header of REST requests for Picks, in every state. */
export const Jurisdiction = { FANTASY: "FANTASY" } as const;

/** Returns "" without a session. */
export const accessToken = () => currentUser.getState().session?.access_token ?? "";

const jurisdictionHeaders = (product: Product, jurisdiction = "", token = "") => ({
  JURISDICTION: product === Product.Pickem ? Jurisdiction.FANTASY : jurisdiction,
  Authorization: `Bearer ${token}`,
});

/** Returns headers with the user's token and the jurisdiction of a product, by default of the current one. */
export function createJurisdictionHeaders(product = currentJurisdiction.getState().product) {
  return jurisdictionHeaders(product, currentJurisdiction.getState().jurisdiction, accessToken());
}

export function useJurisdictionHeaders() {
  const token = useSource(currentUser, ({ session }) => session?.access_token);
  const jurisdiction = useSource(currentJurisdiction, (state) => state.jurisdiction);
  const product = useSource(currentJurisdiction, (state) => state.product);
  return useMemo(() => jurisdictionHeaders(product, jurisdiction, token), [product, jurisdiction, token]);
}
