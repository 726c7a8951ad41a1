import { useMemo } from "react";
import { createPersistedStore } from "../foundation/stores/persistedStore";
import { clearOnSignOut } from "../foundation/stores/userData";

type LocalFlag = { enabled: boolean; label: string; description: string };

const builtInFlags = {
  simulatePaysafeError: {
    enabled: false,
    label: "Simulate Paysafe Error",
    description:
      "This flag enables to convert the deposit amount into minor unit amounts (e.g., $0.01) for debit deposits, simulating Paysafe payment responses. It allows individuals to independently test the deposit salvage flow without configuration changes.",
  },
  playerCardDebugButtons: {
    enabled: false,
    label: "Player Card Debug Buttons",
    description:
      "This flag enable some debug buttons on the player card, to allow us to easily debug some hard to produce scenarios like suspended markets, live projections etc.",
  },
};

export type LocalFlagId = keyof typeof builtInFlags;

type LocalFlagsStore = {
  /** Some flags may be missing if an older version of the app has stored them. */
  localFlags: { [Id in LocalFlagId]?: LocalFlag };
  _hydrated: boolean;
  actions: {
    changeFlag: (id: LocalFlagId) => void;
    resetFlags: () => void;
  };
};

/** Flags that staff can change on the device, for testing. */
export const useLocalFlagsStore = createPersistedStore<LocalFlagsStore>(
  { name: "localFlags-storage", version: 4 },
  (set, get) => ({
    localFlags: builtInFlags,
    _hydrated: false,
    actions: {
      changeFlag(id) {
        const { localFlags } = get();
        const flag = localFlags[id] ?? builtInFlags[id];
        set({ localFlags: { ...localFlags, [id]: { ...flag, enabled: !flag.enabled } } });
      },
      resetFlags: () => set({ localFlags: builtInFlags }),
    },
  }),
);

// The flags change the amounts of payments, and the next user may not be a tester.
clearOnSignOut(useLocalFlagsStore.getState().actions.resetFlags);

/**
 * While the flag `simulatePaysafeError` is on, testers deposit $0.25 instead of $25: `convertToMinorUnitAmount` turns "25" into "0.25",
 * and `convertToMajorUnitAmount` turns it back. Otherwise both return the amount unchanged.
 */
export function useDepositAmountConverter() {
  const isSimulating = useLocalFlagsStore(({ localFlags }) => localFlags.simulatePaysafeError?.enabled === true);
  return useMemo(() => {
    const converter = (convert: (amount: number) => number) => (amount: string) =>
      isSimulating && amount ? String(convert(Number.parseFloat(amount))) : amount;
    return {
      convertToMinorUnitAmount: converter((amount) => amount / 100),
      convertToMajorUnitAmount: converter((amount) => amount * 100),
    };
  }, [isSimulating]);
}
