import { useNavigation } from "@react-navigation/native";
import { useMutation } from "@tanstack/react-query";
import { useState } from "react";
import { Box, Row, TouchableBox } from "../../design/primitives/Box";
import { LoadingSpinner } from "../../design/primitives/LoadingSpinner";
import { RadioItem } from "../../design/primitives/RadioItem";
import { Text } from "../../design/primitives/Text";
import { Introduction } from "../../design/screen/Introduction";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { useAlerts } from "../../design/sheets/useAlerts";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { KycProvider } from "../../frame/kycSteps";
import { navigateHome } from "../../frame/navigation/homeNavigation";
import { navigateBasedOnKYCCount } from "../../frame/navigation/kycAttempts";
import { refetchAuthUserConfig } from "../../session/account/userConfig";
import { useCustomBack } from "../leaveVerification";

const { TRUSTLY, IDCOMPLY } = KycProvider;

const selectionEvents = {
  [TRUSTLY]: AnalyticsEvent.KYC_SELECTED_TRUSTLY,
  [IDCOMPLY]: AnalyticsEvent.KYC_SELECTED_IDCOMPLY,
};

type Props = {
  title: string;
  description: string;
  isSelected?: boolean;
  isLoading?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

/** An option that a single press selects and opens. */
export const RadioSelector = ({
  title,
  description,
  isSelected = false,
  isLoading = false,
  ...touchableProps
}: Props) => (
  <TouchableBox
    role="button"
    aria-busy={isLoading}
    {...touchableProps}
    gap="s8"
    padding="s16"
    borderWidth={1}
    borderRadius="r16"
    borderColor={isSelected ? "white" : "gray5"}
  >
    <Row alignItems="center" gap="s16">
      <Text variant="titleLarge" flex={1}>
        {title}
      </Text>
      {isLoading ? <LoadingSpinner size={20} displayLogo={false} /> : <RadioItem selected={isSelected} />}
    </Row>
    <Text variant="bodyMedium" color="gray2">
      {description}
    </Text>
  </TouchableBox>
);

/**
 * The user chooses how to be verified: by their bank, which also makes the first deposit, or by entering their data.
 */
export default function KycSelector() {
  const { t } = useTranslation("kyc");
  const navigation = useNavigation();
  const { showToast } = useAlerts();
  const [selected, setSelected] = useState<KycProvider>(TRUSTLY);

  const { mutate, isPending, variables } = useMutation({
    // The provider isn't sent, but `onSuccess` and `variables` get it.
    mutationFn: (_provider: KycProvider) => refetchAuthUserConfig(),
    onSuccess({ data: { config } }, provider) {
      setSelected(provider);
      if (!navigation.isFocused()) return;
      // A bank may have verified the user, and made the deposit, without the app knowing.
      if (config.USER_KYC) navigateHome(navigation);
      else if (provider === TRUSTLY) navigation.navigate("KycAcknowledgements", { provider });
      else navigateBasedOnKYCCount(navigation, config.FAILED_KYC_COUNT);
    },
    onError() {
      if (navigation.isFocused()) showToast({ message: t("common:simple_error_message"), toastType: "warning" });
    },
  });

  const leave = () => navigateHome(navigation, "lobby");
  useCustomBack(leave);

  const optionProps = (provider: KycProvider) => ({
    title: t(`${provider}_kyc_option_title`),
    description: t(`${provider}_kyc_option_description`),
    isSelected: selected === provider,
    isLoading: isPending && variables === provider,
    disabled: isPending,
    onPress() {
      KivoAnalytics.trackEvent(selectionEvents[provider]);
      mutate(provider);
    },
  });

  return (
    <ScrollableScreen screenNavBarProps={{ title: t("verify_identity"), onClose: leave }}>
      <Introduction title={t("choose_a_verification_option")} text={t("selector_screen_description")} />
      <Box gap="s16" paddingBottom="s24">
        <RadioSelector {...optionProps(TRUSTLY)} />
        <RadioSelector {...optionProps(IDCOMPLY)} />
      </Box>
    </ScrollableScreen>
  );
}
