import { useMemo } from "react";
import { createPersistedStore } from "../../foundation/stores/persistedStore";
import { clearOnSignOut } from "../../foundation/stores/userData";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { ProductConfigKeys } from "../../session/state/stateConfiguration";

/** An amount in dollars that the user can choose with one press. */
export type QuickAmount = { id: number; value: number };

const withIds = (values: readonly number[]): QuickAmount[] => values.map((value, index) => ({ id: index + 1, value }));

export const DEFAULT_QUICK_AMOUNTS = withIds([5, 10, 20, 50]);

type UserQuickAmounts = {
  /** Empty until the user has chosen some. */
  quickAmounts: QuickAmount[];
  actions: { setQuickAmounts: (quickAmounts: QuickAmount[]) => void };
};

export const useUserQuickAmounts = createPersistedStore<UserQuickAmounts>(
  { name: "quick-amounts-storage", version: 1 },
  (set) => ({ quickAmounts: [], actions: { setQuickAmounts: (quickAmounts) => set({ quickAmounts }) } }),
);
clearOnSignOut(() => useUserQuickAmounts.getState().actions.setQuickAmounts([]));

/** Whether the jurisdiction shows quick amounts in a sheet. Otherwise they are above the number pad. */
export const useQuickAmountsSheetFeatureFlag = () => useJurisdictionStore(productFlag("enable_quick_amounts_sheet"));

/** Reads the jurisdiction's amounts in the order of their numbered keys, and skips what isn't an amount. */
const readAmounts = (texts: Record<string, string>) =>
  Object.values(texts)
    .map((text) => Number.parseInt(text, 10))
    .filter((value) => value > 0);

/**
 * Returns the user's own amounts, or else the jurisdiction's. There are always four in the sheet, with defaults for missing
 * ones, and at most three above the number pad.
 */
export function useQuickAmounts(): QuickAmount[] {
  const hasSheet = useQuickAmountsSheetFeatureFlag();
  const userAmounts = useUserQuickAmounts(({ quickAmounts }) => quickAmounts);
  const jurisdictionAmounts = useJurisdictionStore(
    ({ jurisdictionSettings }) => jurisdictionSettings?.productConfig?.keyValuePairs[ProductConfigKeys.QuickAmounts],
  );
  return useMemo(() => {
    const defaults = DEFAULT_QUICK_AMOUNTS.map(({ value }) => value);
    let amounts = jurisdictionAmounts ? readAmounts(jurisdictionAmounts) : defaults;
    if (userAmounts.length) amounts = userAmounts.map(({ value }) => value);
    if (!hasSheet) return withIds(amounts.slice(0, 3));
    return withIds(defaults.map((defaultAmount, index) => amounts[index] ?? defaultAmount));
  }, [hasSheet, userAmounts, jurisdictionAmounts]);
}
