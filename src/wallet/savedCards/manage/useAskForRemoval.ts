import { useAlerts } from "../../../design/sheets/useAlerts";
import { useTranslation } from "../../../foundation/texts/texts";
import type { RemovableCard } from "../removableCards";
import { useProcessCardRemoval } from "../useProcessCardRemoval";

/** Gives what tells how a card is removed, and begins with it if the user agrees. */
export function useAskForRemoval() {
  const { t } = useTranslation("manage_cards");
  const { showInfoSheet } = useAlerts();
  const { handleRemovalProcess } = useProcessCardRemoval();
  return (card: RemovableCard) =>
    showInfoSheet({
      title: t("removing_a_debit_card"),
      description: t("debit_card_removal_steps_info"),
      buttonLabel: t("confirm"),
      handlePress: () => handleRemovalProcess(card),
      secondaryLabel: t("close"),
    });
}
