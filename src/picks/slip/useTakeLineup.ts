import { useAlerts } from "../../design/sheets/useAlerts";
import { useModals } from "../../design/sheets/useModals";
import { t } from "../../foundation/texts/texts";
import { useBetslipNavigation } from "../../frame/navigation/useBetslipNavigation";
import { useBetslipStore } from "./pickSlipStore";
import type { BetSlipPick, Refferer } from "./picks";

type Steps = {
  /** What becomes of it, for those who report that. */
  onAsk?: () => void;
  onReplace?: () => void;
  onKeep?: () => void;
  onTaken?: () => void;
  /** For those who leave something on the way. Else the slip opens above the current screen. */
  openSlip?: () => void;
};

/** Makes a whole lineup the slip, and opens it. Another one that is there goes only if the user says so. */
export function useTakeLineup() {
  const { showInfoSheet } = useAlerts();
  const { dismissAll } = useModals();
  const { navigateToPickslip } = useBetslipNavigation();
  return (lineup: BetSlipPick[], refferer?: Refferer, steps: Steps = {}) => {
    const { betslip, actions } = useBetslipStore.getState();
    const take = () => {
      actions.replacePicks(lineup, refferer);
      steps.onTaken?.();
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
