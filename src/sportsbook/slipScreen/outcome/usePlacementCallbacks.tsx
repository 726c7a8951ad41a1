import { AlertIcon } from "../../../design/primitives/AlertIcon";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import { logger } from "../../../foundation/logging/logger";
import { markAcknowledged } from "../../../foundation/money/outcomes";
import { reportOnce } from "../../../foundation/money/reportOnce";
import { queryClient, refetchAfterChange } from "../../../foundation/rest/queryClient";
import { useTranslation } from "../../../foundation/texts/texts";
import { hasSessionEnded } from "../../../frame/navigation/navigationRef";
import { refetchBalanceAndLimits } from "../../../session/account/refetchBalanceAndLimits";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { refetchSlipPrices } from "../../betslip/livePrices";
import { betsQuery } from "../../betslip/placedBets";
import { betStakeLimitKeys } from "../../betslip/stakeConstraints";
import type { PlacementCallbacks } from "../../betslip/submitted";
import { SBK_BETSLIP_LOG_TAG } from "../../betslip/vocabulary";
import { useBetSuccessSheet } from "./useBetSuccessSheet";
import { useHandleBetSubmissionErrors } from "./useHandleBetSubmissionErrors";

function useBetEjectedAlert() {
  const { t } = useTranslation("betslip_sbk");
  const { showInfoSheet } = useAlerts();
  return {
    showBetEjectedAlert: (onRead: () => void) =>
      showInfoSheet({
        icon: <AlertIcon />,
        title: t("bet_rejected"),
        description: t("place_error_fallback"),
        buttonLabel: t("common:close"),
        onRead,
      }),
  };
}

/** Refetches what placed bets change, and prefetches the tab "Open". */
function refreshAfterPlacement() {
  refetchBalanceAndLimits();
  void refetchAfterChange(betStakeLimitKeys.all);
  void queryClient.prefetchInfiniteQuery({ ...betsQuery({ tab: "Open" }), staleTime: 0 });
}

function useBetSubmissionComplete(): PlacementCallbacks["onComplete"] {
  const { showBetSuccessSheet } = useBetSuccessSheet();
  const { showBetEjectedAlert } = useBetEjectedAlert();
  return (success, summary, notice) => {
    const acknowledge = () => void (notice && markAcknowledged(notice));
    if (!success) {
      // Some of the bets may have been placed nevertheless.
      const { submittedBets } = useSbkBetSlipStore.getState().submittedState;
      if (Object.values(submittedBets).some(({ status }) => status === "CONFIRMED")) refreshAfterPlacement();
      void refetchSlipPrices();
      if (!hasSessionEnded()) showBetEjectedAlert(acknowledge);
    } else if (summary) {
      // Every success has a summary.
      logger.info(SBK_BETSLIP_LOG_TAG, "Bet submission success", summary);
      refreshAfterPlacement();
      void reportOnce(`bet ${summary.betIds.join()}`, () => {
        const placedCount = summary.betIds.length;
        const createdCount = placedCount; // a success means that all bets were placed
        GASbkEvents.betSlipInteractionSummary(createdCount, placedCount);
        GASbkEvents.viewBetConfirmation();
      });
      showBetSuccessSheet(acknowledge);
    }
  };
}

export function usePlacementCallbacks(): PlacementCallbacks {
  const onComplete = useBetSubmissionComplete();
  const showError = useHandleBetSubmissionErrors();
  return {
    onComplete,
    onError(error, notice) {
      // Bets that were placed on another device may have used up the balance or a limit.
      refreshAfterPlacement();
      showError(error, notice);
    },
  };
}
