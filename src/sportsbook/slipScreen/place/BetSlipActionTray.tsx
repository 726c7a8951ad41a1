import { useNavigation } from "@react-navigation/native";
import type { LayoutChangeEvent } from "react-native";
import { Text } from "../../../design/primitives/Text";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import { logger } from "../../../foundation/logging/logger";
import { toLocaleCurrency } from "../../../foundation/money/money";
import { Product } from "../../../foundation/product";
import { useWebsocket } from "../../../foundation/realtime/WebsocketProvider";
import { ensureQuery } from "../../../foundation/rest/queryClient";
import { runStoreUpdate } from "../../../foundation/stores/storeUpdates";
import { useTranslation } from "../../../foundation/texts/texts";
import { findKYCNavigation } from "../../../frame/navigation/kycNavigation";
import { openStore } from "../../../frame/openExternal";
import { useLoadOnPress } from "../../../frame/pressActions";
import {
  kycVerifiedSelector,
  useAuthUserConfig,
  userConfigQuery,
  userIdSelector,
} from "../../../session/account/userConfig";
import { userLimitsQuery, useUserLimits } from "../../../session/account/userLimits";
import { requireWallet } from "../../../session/wallet/activeWallet";
import { useWalletStore } from "../../../session/wallet/walletStore";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { usePricedSlip } from "../../betslip/hooks";
import { getPricedSlip } from "../../betslip/pricedSlip";
import { SBK_BETSLIP_LOG_TAG } from "../../betslip/vocabulary";
import { ActionTray } from "../../slipCards/ActionTray";
import { usePlacementCallbacks } from "../outcome/usePlacementCallbacks";
import { useShowReason } from "./BetSummary";
import { MultiplierChangedInfoSheetBody, MultiplierChangedInfoSheetFooter } from "./MultiplierChangedInfoSheet";
import { OneLineSummary } from "./OneLineSummary";

/** Links to the app. Browsers can't prove the user's location, so no bets can be placed there. */
export function GetAppTray({ onLayout }: { onLayout: (event: LayoutChangeEvent) => void }) {
  const { t } = useTranslation("common");
  const reason = (
    <Text variant="bodySmall" color="gray2" textAlign="center">
      {t("play_needs_phone")}
    </Text>
  );
  return <ActionTray secondaryButton={reason} buttonLabel={t("get_app")} handlePress={openStore} onLayout={onLayout} />;
}

const { placeBets, acceptAllOddsChanges } = useSbkBetSlipStore.getState().actions;

const fetchUser = () =>
  Promise.all([ensureQuery(userConfigQuery), ensureQuery(userLimitsQuery), requireWallet(Product.Sportsbook)]);

function usePlace() {
  const navigation = useNavigation();
  const { data: userId } = useAuthUserConfig({ select: userIdSelector });
  const { data: isVerified } = useAuthUserConfig({ select: kycVerifiedSelector });
  const { data: limits } = useUserLimits();
  const isWalletKnown = useWalletStore(({ wallet }) => wallet !== null);
  // The responses may change what the slip shows, so the user has to press again to place the bets.
  const { press: loadUser, isLoading } = useLoadOnPress(fetchUser, () => {});
  // If the user has been verified in the meantime, they have to press again, too.
  const { press: verify, isLoading: isLoadingVerification } = useLoadOnPress(findKYCNavigation, (openNextStep) =>
    openNextStep?.(navigation),
  );
  const { websocketService } = useWebsocket();
  const callbacks = usePlacementCallbacks();
  const place = () => {
    const { action } = getPricedSlip(useSbkBetSlipStore.getState());
    if (action === "wait") return;
    GASbkEvents.clickPlaceBet();
    if (!userId || !limits || !isWalletKnown) return loadUser();
    if (action === "place" && isVerified === false) return verify();
    if (websocketService?.isAblyDown()) logger.warn(SBK_BETSLIP_LOG_TAG, "Bet submission warning", "Ably disconnected");
    // Closes the pad. When it opens again, the first key replaces the stake.
    useSbkBetSlipStore.getState().actions.setShowKeyboard(false);
    // If the outcome of earlier bets is unknown, this only looks for them.
    void placeBets(userId, callbacks);
  };
  return { place, isLoading: isLoading || isLoadingVerification };
}

function useShowReview() {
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
  const stake = usePricedSlip((pricedSlip) =>
    pricedSlip.action === "wait" || pricedSlip.action === "checkOutcome" ? 0 : pricedSlip.totalStake,
  );
  const count = usePricedSlip(({ placeableBets }) => placeableBets.length);
  return stake
    ? t("place_bet_with_value", { count, value: toLocaleCurrency(stake, /* dropZeroCents */ false) })
    : t("place_bet");
}

/** Places the bets, or opens the review of changed prices first. If nothing can be placed, a press leads to the reason. */
export function BetSlipActionTray({ onLayout }: { onLayout: (event: LayoutChangeEvent) => void }) {
  const { t } = useTranslation("betslip_sbk");
  const action = usePricedSlip((pricedSlip) => pricedSlip.action);
  const label = usePlaceLabel();
  const { place, isLoading } = usePlace();
  const showReview = useShowReview();
  const isNothingPlaceable = action === "nothing";
  const hasReason = usePricedSlip(({ reason }) => !!reason);
  const explainsOnPress = isNothingPlaceable && hasReason;
  const showReason = useShowReason();
  const button =
    action === "review"
      ? { buttonLabel: t("review_multiplier_changes"), handlePress: showReview, testID: "showOddsChangeButton" }
      : {
          buttonLabel: label,
          handlePress: explainsOnPress ? showReason : place,
          explainsOnPress,
          // A loading button can be pressed. With "checkOutcome", that checks again whether the earlier bets were placed.
          loading: action === "wait" || action === "checkOutcome" || isLoading,
          disabled: isNothingPlaceable && !hasReason,
          testID: "placeBetButton",
        };
  return <ActionTray {...button} secondaryButton={<OneLineSummary />} onLayout={onLayout} />;
}
