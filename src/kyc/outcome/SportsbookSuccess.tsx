import { useNavigation } from "@react-navigation/native";
import { BackArrowIcon } from "../../design/icons/BackArrowIcon";
import { Banner } from "../../design/primitives/Banner";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { OutcomeView } from "../../frame/OutcomeView";
import { SuccessIcon } from "../../frame/outcomeIcons";
import { useProductSwitchModal } from "../../frame/useProductSwitchModal";
import { settableLimits } from "../../responsible-gaming/limitDefinitions";
import { useDepositStart } from "./useDepositStart";

/** Lets the user set limits first, or choose which product to deposit for. */
export function SportsbookSuccess() {
  const { t } = useTranslation("kyc");
  const navigation = useNavigation();
  const startDeposit = useDepositStart();
  const { handleSwitchNavigation } = useProductSwitchModal();

  const deposit = () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.KYC_SUCCESS_DEPOSIT);
    handleSwitchNavigation({
      title: t("product_switch:select_wallet"),
      additionalDescription: t("product_switch:select_wallet_additional_description"),
      customCallback: startDeposit,
    });
  };
  /** Opens the lobby of the product that the user chooses. */
  const openLobby = () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.KYC_SUCCESS_LOBBY);
    handleSwitchNavigation({ title: t("product_switch:select_game_mode") });
  };
  return (
    <OutcomeView
      icon={<SuccessIcon />}
      title={t("verification_success_header")}
      buttons={
        <Box gap="s8">
          <Button size="l" hierarchy="primary" label={t("make_deposit")} onPress={deposit} />
          <Button size="l" hierarchy="tertiary" label={t("common:go_to_lobby")} onPress={openLobby} />
        </Box>
      }
    >
      <Text variant="bodyMedium" color="gray2" textAlign="center" marginTop="s8">
        {t("verification_success_copy")}
      </Text>
      <Box alignSelf="stretch" gap="s8" marginTop="s24">
        {settableLimits.map(({ type, routes, verificationBanner }) =>
          verificationBanner ? (
            <Banner
              key={type}
              message={verificationBanner.label()}
              rightIcon={<BackArrowIcon width={16} height={16} style={{ transform: [{ rotate: "180deg" }] }} />}
              onPress={() => {
                KivoAnalytics.trackEvent(AnalyticsEvent.KYC_SUCCESS_LIMIT, {
                  limitType: verificationBanner.trackedAs,
                });
                navigation.navigate(routes.lobby);
              }}
            />
          ) : null,
        )}
      </Box>
    </OutcomeView>
  );
}
