import { createPersistedStore } from "../../../foundation/stores/persistedStore";
import { clearWithUser } from "../../../foundation/stores/userData";
import type { WithdrawalMethod } from "../withdrawalMethods";

type SelectedWithdrawalMethodStore = {
  selectedWithdrawalMethod?: WithdrawalMethod;
  setSelectedMethod: (method: WithdrawalMethod) => void;
};

/** What the user chose last to withdraw to. */
export const useSelectedWithdrawalMethodStore = createPersistedStore<SelectedWithdrawalMethodStore>(
  { name: "selected-withdrawal-method-storage" },
  (set) => ({ setSelectedMethod: (selectedWithdrawalMethod) => set({ selectedWithdrawalMethod }) }),
);

clearWithUser(() => useSelectedWithdrawalMethodStore.setState({ selectedWithdrawalMethod: undefined }));
