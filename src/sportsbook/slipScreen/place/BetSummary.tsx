import { useNavigation } from "@react-navigation/native";
import { WarningTriangleIcon } from "../../../design/icons/warningIcons";
import { Banner } from "../../../design/primitives/Banner";
import { Box } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { designSystem } from "../../../design/tokens/designSystem";
import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import { toLocaleCurrency } from "../../../foundation/money/money";
import { useTranslation } from "../../../foundation/texts/texts";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { useIsSuspendedOption, usePricedSlip } from "../../betslip/hooks";
import { getPricedSlip } from "../../betslip/pricedSlip";
import { BetIds } from "../../betslip/vocabulary";
import { BetInfoSheet } from "../../slipCards/BetInfoSheet";
import { useTotalStakeErrorMessages } from "../reasonTexts";
import { useBetSummary } from "./betInfos";

const { gray3, red } = designSystem.colors;

function Header() {
  const { t } = useTranslation("betslip_sbk");
  const isSuspended = useIsSuspendedOption();
  const messages = useTotalStakeErrorMessages();
  const totalPayout = usePricedSlip((pricedSlip) => pricedSlip.totalPayout);
  return (
    <Box gap="s8" paddingBottom="s16">
      {isSuspended ? (
        <Banner
          message={t("suspended_selection_bet_summary_description")}
          leftIcon={<WarningTriangleIcon width={24} height={24} fill={gray3} />}
          backgroundColor="gray5"
        />
      ) : null}
      {messages.map((message, index) => (
        <Banner
          key={message}
          testID={String(index)}
          message={message}
          leftIcon={<WarningTriangleIcon width={24} height={24} fill={red} />}
          backgroundColor="gray5"
        />
      ))}
      <Text role="heading" variant="headlineMedium" textAlign="center" testID="betSummaryTitle">
        {t("bet_summary")}
      </Text>
      <Text variant="bodyMedium" color="gray2" textAlign="center">
        {`${t("total_payout")}: ${toLocaleCurrency(totalPayout)}`}
      </Text>
    </Box>
  );
}

export const BetSummary = () => <BetInfoSheet header={<Header />} bets={useBetSummary()} />;

export function useShowSummary() {
  const { t } = useTranslation("common");
  const { showInfoSheet } = useAlerts();
  return () => {
    GASbkEvents.clickBetSummary();
    showInfoSheet({ description: <BetSummary />, buttonLabel: t("close") });
  };
}

/**
 * Returns a function that leads to the reason why nothing can be placed: a bet, or the summary if all stakes together are too high.
 */
export function useShowReason() {
  const navigation = useNavigation();
  const showSummary = useShowSummary();
  return () => {
    const { reason } = getPricedSlip(useSbkBetSlipStore.getState());
    if (!reason) return;
    const { betId } = reason;
    if (!betId) return showSummary();
    navigation.navigate("BetSlipModal", { screen: betId === BetIds.COMBO ? "Combo" : "Singles", params: { betId } });
  };
}
