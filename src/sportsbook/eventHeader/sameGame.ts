import { Product } from "../../foundation/product";
import { createPersistedStore } from "../../foundation/stores/persistedStore";
import { findProduct } from "../../session/state/activeProduct";
import type { WithSettings } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

/**
 * Whether the sportsbook offers same-game combinations in the user's US state, whichever product is being played. Undefined if its
 * settings are unknown.
 */
export function isSgpOffered({ jurisdictionSettings }: WithSettings) {
  const sportsbook = findProduct(jurisdictionSettings?.products, Product.Sportsbook);
  return sportsbook && sportsbook.settings.sgp_enabled === true;
}

/** Whether an event's selections can be combined in the user's US state. `isOffered` is the event's `is_sgp_enabled`. */
export const useIsSgpEnabled = (isOffered: boolean | undefined) =>
  useJurisdictionStore(isSgpOffered) === true && isOffered === true;

type SgcInfoStore = {
  /** Whether the user has closed the notice about same-game combinations. */
  hideSgpInfo: boolean | null;
  setHideSgpInfo: (isHidden: boolean) => void;
};

export const useSgcInfoStore = createPersistedStore<SgcInfoStore>(
  { name: "sgc-info", leaveOut: ["setHideSgpInfo"] },
  (set) => ({
    hideSgpInfo: null,
    setHideSgpInfo: (hideSgpInfo) => set({ hideSgpInfo }),
  }),
);

export function useShowSgcInfo(isOffered: boolean | undefined) {
  const isHidden = useSgcInfoStore(({ hideSgpInfo }) => hideSgpInfo === true);
  return useIsSgpEnabled(isOffered) && !isHidden;
}
