import { Product } from "./product";
import { fixedSource, type Source } from "./source";

type JurisdictionState = {
  /** The code of the state where the user is: "OH". */
  jurisdiction?: string;
  product: Product;
  jurisdictionSettings?: { globalSettings?: { keyValuePairs?: Record<string, Record<string, string>> } };
};

type CurrentJurisdiction = Source<JurisdictionState> & {
  /** True while the user plays the sportsbook, or when the native sportsbook is on for the active product. */
  isNativeSportsbook: () => boolean;
};

/** The user's state and product, for folders before `session`, which provides them. */
export const currentJurisdiction: CurrentJurisdiction = {
  ...fixedSource<JurisdictionState>({ product: Product.None }),
  isNativeSportsbook: () => false,
};
