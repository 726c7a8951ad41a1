import { currentJurisdiction } from "../jurisdiction";
import { Product } from "../product";
import { currentUser } from "../user";

/** The `JURISDICTION` header's value for the Picks product, which is the same in every state. */
export const Jurisdiction = { FANTASY: "FANTASY" } as const;

/** Empty without a session. */
export const accessToken = () => currentUser.getState().session?.access_token ?? "";

/** The user's token and the jurisdiction of the product being played. */
export function createJurisdictionHeaders() {
  const { product, jurisdiction = "" } = currentJurisdiction.getState();
  return {
    JURISDICTION: product === Product.Pickem ? Jurisdiction.FANTASY : jurisdiction,
    Authorization: `Bearer ${accessToken()}`,
  };
}
