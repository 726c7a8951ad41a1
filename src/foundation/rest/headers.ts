import { useMemo } from "react";
import { Product } from "../product";
import { registrations } from "../registrations";
import { useSource } from "../source";

/** The `JURISDICTION` header's value for the Picks product, which is the same in every state. */
export const Jurisdiction = { FANTASY: "FANTASY" } as const;

/** Empty without a session. */
export const accessToken = () => registrations.user.getState().session?.access_token ?? "";

const jurisdictionHeaders = (product: Product, jurisdiction = "", token = "") => ({
  JURISDICTION: product === Product.Pickem ? Jurisdiction.FANTASY : jurisdiction,
  Authorization: `Bearer ${token}`,
});

/** The user's token and the jurisdiction of the product being played. */
export function createJurisdictionHeaders() {
  const { product, jurisdiction } = registrations.jurisdiction.getState();
  return jurisdictionHeaders(product, jurisdiction, accessToken());
}

export function useJurisdictionHeaders() {
  const token = useSource(registrations.user, ({ session }) => session?.access_token);
  const jurisdiction = useSource(registrations.jurisdiction, (state) => state.jurisdiction);
  const product = useSource(registrations.jurisdiction, (state) => state.product);
  return useMemo(() => jurisdictionHeaders(product, jurisdiction, token), [product, jurisdiction, token]);
}
