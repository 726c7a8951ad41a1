import { triggerHapticFeedback } from "../../../design/primitives/triggerHapticFeedback";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { useModals } from "../../../design/sheets/useModals";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { t } from "../../../foundation/texts/texts";
import { useBetslipNavigation } from "../../../frame/navigation/useBetslipNavigation";
import { useBetslipStore } from "../../slip/betslipStore";
import { isPrebuiltLineupInBetslip } from "../../slip/lineups";
import type { BetSlipPick } from "../../slip/picks";
import { useBetslipActions } from "../../slip/useBetslipActions";
import { getSlipQuestion } from "../../slip/validatePicks";

/** Whether the slip holds the whole lineup, and the way to put it there. What else is in the slip has to go for it. */
export function useAddLineup(picks: BetSlipPick[], entryId: string) {
  const { showInfoSheet } = useAlerts();
  const { dismissAll } = useModals();
  const { navigateToPickslip } = useBetslipNavigation();
  const { validatePicks } = useBetslipActions();
  const lineupAdded = useBetslipStore(({ betslip }) => isPrebuiltLineupInBetslip(betslip, picks));

  const take = () => {
    useBetslipStore.getState().actions.replacePicks(picks, { entryId });
    triggerHapticFeedback();
    // Its lines are those of the day it was shared: the user is asked about what has changed or gone since.
    void validatePicks(getSlipQuestion(), { syncMode: "syncAlways" });
  };

  const addLineup = () => {
    if (!useBetslipStore.getState().betslip.length) {
      take();
      return navigateToPickslip();
    }
    KivoAnalytics.trackEvent(AnalyticsEvent.SHOW_REPLACE_LINEUP_MODAL);
    showInfoSheet({
      title: t("lineup_update_modal:replace_lineup_title"),
      description: t("lineup_update_modal:replace_lineup_info"),
      buttonLabel: t("lineup_update_modal:replace_lineup"),
      handlePress() {
        KivoAnalytics.trackEvent(AnalyticsEvent.REPLACE_LINEUP_BUTTON);
        take();
        dismissAll(navigateToPickslip);
      },
      secondaryLabel: t("lineup_update_modal:keep_lineup"),
      handleSecondaryPress: () => KivoAnalytics.trackEvent(AnalyticsEvent.KEEP_LINEUP_BUTTON),
    });
  };
  return { lineupAdded, addLineup };
}
