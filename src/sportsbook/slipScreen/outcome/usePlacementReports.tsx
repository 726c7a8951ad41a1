import { AlertIcon } from "../../../design/primitives/AlertIcon";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import { logger } from "../../../foundation/logging/logger";
import { useTranslation } from "../../../foundation/texts/texts";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { BetOutcomeUnknownError } from "../../betslip/errors";
import { readSlipPrices } from "../../betslip/livePrices";
import { SBK_BETSLIP_LOG_TAG } from "../../betslip/vocabulary";
import { useHandleBetSubmissionErrors } from "../place/useHandleBetSubmissionErrors";
import { refreshAfterPlacement } from "./refreshAfterPlacement";
import { useBetSuccessSheet } from "./useBetSuccessSheet";

type PlacementReports = Parameters<ReturnType<typeof useSbkBetSlipStore.getState>["actions"]["placeBets"]>[1];

function useBetEjectedAlert() {
  const { t } = useTranslation("betslip_sbk");
  const { showInfoSheet } = useAlerts();
  return {
    showBetEjectedAlert: () =>
      showInfoSheet({
        icon: <AlertIcon />,
        title: t("bet_rejected"),
        description: t("place_error_fallback"),
        buttonLabel: t("common:close"),
      }),
  };
}

/** What follows when the service has decided about the bets. */
function useBetSubmissionComplete(): PlacementReports["onComplete"] {
  const { showBetSuccessSheet } = useBetSuccessSheet();
  const { showBetEjectedAlert } = useBetEjectedAlert();
  return (success, summary) => {
    if (!success) {
      // Some of its bets may stand.
      const { submittedBets } = useSbkBetSlipStore.getState().submittedState;
      if (Object.values(submittedBets).some(({ status }) => status === "CONFIRMED")) refreshAfterPlacement();
      void readSlipPrices();
      showBetEjectedAlert();
    } else if (summary) {
      logger.info(SBK_BETSLIP_LOG_TAG, "Bet submission success", summary);
      refreshAfterPlacement();
      GASbkEvents.betSlipInteractionSummary(summary.betIds.length, summary.betIds.length);
      GASbkEvents.viewBetConfirmation();
      showBetSuccessSheet();
    }
  };
}

/** Shows the end of a placement, whichever it is. */
export function usePlacementReports(): PlacementReports {
  const onComplete = useBetSubmissionComplete();
  const explain = useHandleBetSubmissionErrors();
  return {
    onComplete,
    onError(error) {
      if (error instanceof BetOutcomeUnknownError) refreshAfterPlacement();
      explain(error);
    },
  };
}
