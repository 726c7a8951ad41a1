import { fixedSource, type Source } from "../ports";
import { Product } from "../product";

type ActiveWallet = {
  getProduct: () => Product;
};

/** The wallet that the user is looking at. `session` provides it. */
export const activeWallet: ActiveWallet = {
  getProduct: () => Product.None,
};

/** The number of bets in the sportsbook's bet slip, which provides it. */
export const betCount: Source<number> = fixedSource(0);
