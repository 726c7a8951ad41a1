import { createPersistedStore } from "../foundation/stores/persistedStore";
import { clearOnSignOut } from "../foundation/stores/userData";

type PromotionsStore = {
  /** The slug of the promotion that the next deposit activates. */
  depositMatchPromo?: string;
  /** The slug of the one that was activated, until a deposit succeeds. The bonus engine may list only those that can still be activated. */
  activatedPromo?: string;
  actions: {
    storeDepositMatchPromo: (slug: string) => void;
    clearDepositMatchPromo: () => void;
  };
};

/** Keeps the offer from the deposit screen for the payment, even if the app restarts. */
export const usePromotionsStore = createPersistedStore<PromotionsStore>(
  { name: "promotions-store", version: 1 },
  (set) => ({
    actions: {
      storeDepositMatchPromo: (depositMatchPromo) => set({ depositMatchPromo }),
      clearDepositMatchPromo: () => set({ depositMatchPromo: undefined }),
    },
  }),
);

clearOnSignOut(() => usePromotionsStore.setState({ depositMatchPromo: undefined, activatedPromo: undefined }));
