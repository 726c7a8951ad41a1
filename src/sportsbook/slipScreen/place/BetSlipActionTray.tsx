import type { LayoutChangeEvent } from "react-native";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import { runStoreUpdate } from "../../../foundation/effects/storeUpdates";
import { logger } from "../../../foundation/logging/logger";
import { toLocaleCurrency } from "../../../foundation/money/toLocaleCurrency";
import { useWebsocket } from "../../../foundation/realtime/WebsocketProvider";
import { useTranslation } from "../../../foundation/texts/texts";
import { useAuthUserConfig, userIdSelector } from "../../../session/account/userConfig";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { useOffer } from "../../betslip/hooks";
import { getOffer } from "../../betslip/offer";
import { SBK_BETSLIP_LOG_TAG } from "../../betslip/vocabulary";
import { ActionTray } from "../../slipCards/ActionTray";
import { usePlacementReports } from "../outcome/usePlacementReports";
import { MultiplierChangedInfoSheetBody, MultiplierChangedInfoSheetFooter } from "./MultiplierChangedInfoSheet";
import { OneLineSummary } from "./OneLineSummary";

const { placeBets, acceptAllOddsChanges } = useSbkBetSlipStore.getState().actions;

function usePlace() {
  const { data: userId, refetch } = useAuthUserConfig({ select: userIdSelector });
  const { websocketService } = useWebsocket();
  const reports = usePlacementReports();
  return () => {
    if (getOffer(useSbkBetSlipStore.getState()).action === "wait") return;
    GASbkEvents.clickPlaceBet();
    if (!userId) return void refetch();
    if (websocketService?.isAblyDown()) logger.warn(SBK_BETSLIP_LOG_TAG, "Bet submission warning", "Ably disconnected");
    // Whoever comes back to the keys types the next stake.
    useSbkBetSlipStore.getState().actions.setShowKeyboard(false);
    void placeBets(userId, reports);
  };
}

function useReview() {
  const { t } = useTranslation("betslip_sbk");
  const { showInfoSheet, dismissInfoSheet } = useAlerts();
  return () => {
    GASbkEvents.reviewMultiplierChanges("review_changes_first");
    showInfoSheet({
      description: <MultiplierChangedInfoSheetBody dismissInfoSheet={dismissInfoSheet} />,
      footerContent: <MultiplierChangedInfoSheetFooter />,
      buttonLabel: t("accept_multiplier_changes"),
      handlePress() {
        GASbkEvents.reviewMultiplierChanges("accept_multipliers");
        runStoreUpdate(acceptAllOddsChanges);
      },
      secondaryLabel: t("common:close"),
    });
  };
}

function usePlaceLabel() {
  const { t } = useTranslation("betslip_sbk");
  const stake = useOffer((offer) => (offer.action === "wait" ? 0 : offer.stake));
  const count = useOffer(({ placed }) => placed.length);
  return stake ? t("place_bet_with_value", { count, value: toLocaleCurrency(stake, false) }) : t("place_bet");
}

/** Places the bets, or first has changed prices reviewed. */
export function BetSlipActionTray({ onLayout }: { onLayout: (event: LayoutChangeEvent) => void }) {
  const { t } = useTranslation("betslip_sbk");
  const action = useOffer((offer) => offer.action);
  const label = usePlaceLabel();
  const place = usePlace();
  const review = useReview();
  const button =
    action === "review"
      ? { buttonLabel: t("review_multiplier_changes"), handlePress: review, testID: "showOddsChangeButton" }
      : {
          buttonLabel: label,
          handlePress: place,
          loading: action === "wait",
          disabled: action === "nothing",
          testID: "placeBetButton",
        };
  return <ActionTray {...button} secondaryButton={<OneLineSummary />} onLayout={onLayout} />;
}
