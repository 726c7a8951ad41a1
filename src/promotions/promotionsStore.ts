import { createPersistedStore } from "../foundation/stores/persistedStore";
import { clearOnSignOut } from "../foundation/stores/userData";

type PromotionsStore = {
  /** The slug of the promotion that the next deposit activates. */
  depositMatchPromo?: string;
  actions: {
    storeDepositMatchPromo: (slug: string) => void;
    clearDepositMatchPromo: () => void;
  };
};

/** Keeps the offer from the deposit screen until a payment has been requested, even if the app restarts. */
export const usePromotionsStore = createPersistedStore<PromotionsStore>(
  { name: "promotions-store", version: 1 },
  (set) => ({
    actions: {
      storeDepositMatchPromo: (depositMatchPromo) => set({ depositMatchPromo }),
      clearDepositMatchPromo: () => set({ depositMatchPromo: undefined }),
    },
  }),
);

clearOnSignOut(usePromotionsStore.getState().actions.clearDepositMatchPromo);
