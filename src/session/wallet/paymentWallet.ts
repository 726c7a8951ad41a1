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

/** Returns the state that the sportsbook's wallet belongs to: the user's, if it has a sportsbook, or else a generic one. */
function getSportsbookJurisdiction() {
  const { jurisdiction, jurisdictionSettings } = useJurisdictionStore.getState();
  const products = jurisdictionSettings?.products;
  const isSportsbook = ({ uid }: { uid: string }) => getProductType(uid) === Product.Sportsbook;
  // For development and certification, only states with nothing but a sportsbook have a wallet of their own.
  const hasOwnWallet = ENV === DEV || ENV === GLI ? products?.every(isSportsbook) : products?.some(isSportsbook);
  return (hasOwnWallet && jurisdiction) || GENERIC_SBK_JURISDICTION;
}

export const getWalletForJurisdiction = (jurisdiction: string): PaymentWallet => ({
  product: jurisdiction === Jurisdiction.FANTASY ? Product.Pickem : Product.Sportsbook,
  jurisdiction,
});

/** Returns the wallet for a new payment. The default is the active product's wallet. */
export function getWalletForProduct(product: Product = Product.None): PaymentWallet {
  const walletProduct = product === Product.None ? useJurisdictionStore.getState().product : product;
  return getWalletForJurisdiction(
    walletProduct === Product.Pickem ? Jurisdiction.FANTASY : getSportsbookJurisdiction(),
  );
}
