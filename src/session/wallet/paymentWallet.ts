import { GENERIC_SBK_JURISDICTION } from "../../foundation/config/appConstants";
import { DEV, GLI } from "../../foundation/config/defineConfig";
import { ENV } from "../../foundation/config/environment";
import { Product } from "../../foundation/product";
import { Jurisdiction } from "../../foundation/rest/headers";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { getProductType } from "../state/stateConfiguration";

/**
 * The wallet that a payment goes into or comes out of. It is fixed when the payment begins, and passed as a param to
 * all its screens. Visiting other screens in the meantime doesn't change it.
 */
export type PaymentWallet = {
  product: Product;
  /** The wallet's jurisdiction, as the account service expects it. */
  jurisdiction: string;
};

/** The sportsbook's wallet belongs to the user's state, if that has a sportsbook. */
function getSportsbookJurisdiction() {
  const { jurisdiction, jurisdictionSettings } = useJurisdictionStore.getState();
  const products = jurisdictionSettings?.products;
  const isSportsbook = ({ uid }: { uid: string }) => getProductType(uid) === Product.Sportsbook;
  const isOffered = ENV === DEV || ENV === GLI ? products?.every(isSportsbook) : products?.some(isSportsbook);
  return (isOffered && jurisdiction) || GENERIC_SBK_JURISDICTION;
}

/** Returns the wallet that a stored payment names by its jurisdiction. */
export const getWalletForJurisdiction = (jurisdiction: string): PaymentWallet => ({
  product: jurisdiction === Jurisdiction.FANTASY ? Product.Pickem : Product.Sportsbook,
  jurisdiction,
});

/** Returns the wallet for a new payment. The default is the active product's wallet. */
export function getWalletForProduct(product: Product = Product.None): PaymentWallet {
  const owner = product === Product.None ? useJurisdictionStore.getState().product : product;
  return getWalletForJurisdiction(owner === Product.Pickem ? Jurisdiction.FANTASY : getSportsbookJurisdiction());
}
