import { Product } from "./product";

type ActiveWallet = {
  getProduct: () => Product;
};

/** The wallet that the user looks at, for analytics. `session` fills it in; until then there is none. */
export const activeWallet: ActiveWallet = {
  getProduct: () => Product.None,
};
