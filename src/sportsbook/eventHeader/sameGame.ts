import { createPersistedStore } from "../../foundation/stores/persistedStore";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

/** Whether an event's selections can be combined in the user's US state. `isOffered` is the event's `is_sgp_enabled`. */
export const useIsSgpEnabled = (isOffered: boolean | undefined) =>
  useJurisdictionStore(productFlag("sgp_enabled")) && isOffered === true;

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
