import { Product } from "./product";
import { fixedSource, type Source } from "./source";

export type JurisdictionState = {
  /** The current state's code, "OH". */
  jurisdiction?: string;
  product: Product;
  jurisdictionSettings?: { globalSettings?: { keyValuePairs?: Record<string, Record<string, string>> } };
};

type CurrentJurisdiction = Source<JurisdictionState> & {
  /** True while the sportsbook is played, or its native form is on for the active product. */
  isNativeSportsbook: () => boolean;
};

/** The state and the played product, for folders before `session`, which fills it in. Until then there are none. */
export const currentJurisdiction: CurrentJurisdiction = {
  ...fixedSource<JurisdictionState>({ product: Product.None }),
  isNativeSportsbook: () => false,
};
