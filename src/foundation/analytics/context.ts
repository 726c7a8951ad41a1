import { fixedSource, type Source } from "../ports";
import { Product } from "../product";

// Ports: other folders replace these defaults by `providePort`.

type ActiveWallet = {
  getProduct: () => Product;
};

/** The wallet that the user is looking at. The `session` folder provides `getProduct`. */
export const activeWallet: ActiveWallet = {
  getProduct: () => Product.None,
};

/** The number of bets in the bet slip. The `sportsbook` folder provides it. */
export const betCount: Source<number> = fixedSource(0);
