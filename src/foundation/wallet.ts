import { Product } from "./product";

type ActiveWallet = {
  getProduct: () => Product;
  createJurisdictionHeaders: () => Record<string, string>;
};

/** The wallet that is paid into or out of, for folders before `session`, which fills it in. Until then there is none. */
export const activeWallet: ActiveWallet = {
  getProduct: () => Product.None,
  createJurisdictionHeaders: () => ({}),
};
