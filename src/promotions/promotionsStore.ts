import { createPersistedStore } from "../foundation/stores/persistedStore";
import { clearWithUser } from "../foundation/stores/userData";

type PromotionsStore = {
  /** The slug of the promotion that the next deposit activates. */
  depositMatchPromo?: string;
  actions: {
    storeDepositMatchPromo: (slug: string) => void;
    clearDepositMatchPromo: () => void;
  };
};

/** Stores the offer from the deposit screen until a payment is requested, also across restarts. */
export const usePromotionsStore = createPersistedStore<PromotionsStore>(
  { name: "promotions-store", version: 1 },
  (set) => ({
    actions: {
      storeDepositMatchPromo: (depositMatchPromo) => set({ depositMatchPromo }),
      clearDepositMatchPromo: () => set({ depositMatchPromo: undefined }),
    },
  }),
);

clearWithUser(usePromotionsStore.getState().actions.clearDepositMatchPromo);
