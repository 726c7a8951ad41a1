import { useNavigation } from "@react-navigation/native";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import { useTranslation } from "../../../foundation/texts/texts";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { getOffer } from "../../betslip/offer";
import { BetIds } from "../../betslip/vocabulary";
import { BetSummary } from "./BetSummary";

export function useShowSummary() {
  const { t } = useTranslation("common");
  const { showInfoSheet } = useAlerts();
  return () => {
    GASbkEvents.clickBetSummary();
    showInfoSheet({ description: <BetSummary />, buttonLabel: t("close") });
  };
}

/** Leads to the bet that keeps the others from being placed, or to all of them where their stakes are too high together. */
export function useShowReason() {
  const navigation = useNavigation();
  const showSummary = useShowSummary();
  return () => {
    const { reason } = getOffer(useSbkBetSlipStore.getState());
    if (!reason) return;
    const { betId } = reason;
    if (!betId) return showSummary();
    navigation.navigate("BetSlipModal", { screen: betId === BetIds.COMBO ? "Combo" : "Singles", params: { betId } });
  };
}
