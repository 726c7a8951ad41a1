import { useAlerts } from "../../design/sheets/useAlerts";
import { useModals } from "../../design/sheets/useModals";
import type { Currency } from "../../foundation/graphql/enumerations";
import { t } from "../../foundation/texts/texts";
import { useBetslipNavigation } from "../../frame/navigation/useBetslipNavigation";
import { useBetslipStore } from "./pickSlipStore";
import { type BetSlipPick, getSelectedGameModes, type Refferer } from "./picks";

type Options = {
  /** The currency of the user's own entry that is copied. */
  currency?: Currency | null;
  onConfirmationShown?: () => void;
  onReplace?: () => void;
  onKeep?: () => void;
  onCopied?: () => void;
  /** Replaces the default, which opens the slip above the current screen. */
  openSlip?: () => void;
};

/** Copies a whole lineup to the slip and opens it. If the slip isn't empty, the user confirms first. */
export function useCopyLineup() {
  const { showInfoSheet, showToast } = useAlerts();
  const { dismissAll } = useModals();
  const { navigateToPickslip } = useBetslipNavigation();
  return (lineup: BetSlipPick[], refferer?: Refferer, { currency, ...callbacks }: Options = {}) => {
    // The service may have left out an entry's picks. That mustn't cost the user the lineup that they are building.
    if (!lineup.length) return showToast({ message: t("common:simple_error_message"), toastType: "warning" });
    const { betslip, actions } = useBetslipStore.getState();
    const copy = () => {
      actions.replacePicks(lineup, refferer);
      // Only the user changes from Kivo Bucks to cash. An amount on the slip keeps its currency.
      const hasAmount = getSelectedGameModes(useBetslipStore.getState().plays).length > 0;
      if (currency === "FRE" && !hasAmount) actions.setCurrency(currency);
      callbacks.onCopied?.();
      dismissAll(callbacks.openSlip ?? (() => navigateToPickslip()));
    };
    if (!betslip.length) return copy();
    callbacks.onConfirmationShown?.();
    showInfoSheet({
      title: t("lineup_update_modal:replace_lineup_title"),
      description: t("lineup_update_modal:replace_lineup_info"),
      buttonLabel: t("lineup_update_modal:replace_lineup"),
      handlePress() {
        callbacks.onReplace?.();
        copy();
      },
      secondaryLabel: t("lineup_update_modal:keep_lineup"),
      handleSecondaryPress: callbacks.onKeep,
    });
  };
}
