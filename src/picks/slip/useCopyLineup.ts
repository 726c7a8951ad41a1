import { useAlerts } from "../../design/sheets/useAlerts";
import { useModals } from "../../design/sheets/useModals";
import { t } from "../../foundation/texts/texts";
import { useBetslipNavigation } from "../../frame/navigation/useBetslipNavigation";
import { useBetslipStore } from "./pickSlipStore";
import type { BetSlipPick, Refferer } from "./picks";

type Steps = {
  /** Callbacks for analytics. */
  onAsk?: () => void;
  onReplace?: () => void;
  onKeep?: () => void;
  onCopied?: () => void;
  /** Replaces the default, which opens the slip above the current screen. */
  openSlip?: () => void;
};

/** Copies a whole lineup to the slip and opens it. If the slip isn't empty, the user confirms first. */
export function useCopyLineup() {
  const { showInfoSheet } = useAlerts();
  const { dismissAll } = useModals();
  const { navigateToPickslip } = useBetslipNavigation();
  return (lineup: BetSlipPick[], refferer?: Refferer, steps: Steps = {}) => {
    const { betslip, actions } = useBetslipStore.getState();
    const take = () => {
      actions.replacePicks(lineup, refferer);
      steps.onCopied?.();
      dismissAll(steps.openSlip ?? (() => navigateToPickslip()));
    };
    if (!betslip.length) return take();
    steps.onAsk?.();
    showInfoSheet({
      title: t("lineup_update_modal:replace_lineup_title"),
      description: t("lineup_update_modal:replace_lineup_info"),
      buttonLabel: t("lineup_update_modal:replace_lineup"),
      handlePress() {
        steps.onReplace?.();
        take();
      },
      secondaryLabel: t("lineup_update_modal:keep_lineup"),
      handleSecondaryPress: steps.onKeep,
    });
  };
}
