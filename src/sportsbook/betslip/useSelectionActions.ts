import { useAlerts } from "../../design/sheets/useAlerts";
import { useTranslation } from "../../foundation/texts/texts";
import { useSbkBetSlipStore } from "./betSlipStore";
import { useIsOptionSelected } from "./hooks";
import type { OnAddError } from "./selections/featuredBets";
import type { BetSlipEvent, BetSlipMarket, BetSlipOption } from "./slip";
import { AddSelectionErrors } from "./vocabulary";

/** Tells why something can't go on the slip, or asks what is to become of selections that can't be combined. */
export function useAddSelectionErrors(): OnAddError {
  const { showInfoSheet, showToast } = useAlerts();
  const { t } = useTranslation("betslip_sbk");

  return (error, subject = []) => {
    if (error === AddSelectionErrors.MaxSelections)
      return showToast({ message: t("max_selections"), toastType: "warning" });
    const ids = [subject].flat();
    if (!ids.length) return;
    const { toggleMultipleSelectionStatus, removeFeaturedBet } = useSbkBetSlipStore.getState().actions;
    showInfoSheet({
      title: t("conflicting_selections_title"),
      description: t("conflicting_selections_description"),
      buttonLabel: t("conflicting_selections_primary_button"),
      handlePress: () => toggleMultipleSelectionStatus(ids),
      secondaryLabel: t("conflicting_selections_secondary_button"),
      handleSecondaryPress: () => removeFeaturedBet(ids),
    });
  };
}

/** Puts an option on the slip, takes it off, and tells whether it is there. */
export function useSelectionActions() {
  const onError = useAddSelectionErrors();
  const { addSelection, removeSelection } = useSbkBetSlipStore.getState().actions;
  return {
    addSelection: (option: BetSlipOption, market: BetSlipMarket, event: BetSlipEvent) =>
      addSelection(option, market, event, onError),
    removeSelection,
    /** A hook, as the answer changes with the slip. */
    isSelected: useIsOptionSelected,
  };
}
