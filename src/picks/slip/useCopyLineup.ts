import { useAlerts } from "../../design/sheets/useAlerts";
import { useModals } from "../../design/sheets/useModals";
import { t } from "../../foundation/texts/texts";
import { useBetslipNavigation } from "../../frame/navigation/useBetslipNavigation";
import { useBetslipStore } from "./pickSlipStore";
import type { BetSlipPick, Refferer } from "./picks";

type Callbacks = {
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
  return (lineup: BetSlipPick[], refferer?: Refferer, callbacks: Callbacks = {}) => {
    // The service may have left out an entry's picks. That mustn't cost the user the lineup that they are building.
    if (!lineup.length) return showToast({ message: t("common:simple_error_message"), toastType: "warning" });
    const { betslip, actions } = useBetslipStore.getState();
    const copy = () => {
      actions.replacePicks(lineup, refferer);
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
