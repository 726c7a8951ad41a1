import { useFocusEffect } from "@react-navigation/native";
import { useCallback } from "react";
import { InfoFilledIcon } from "../../../design/icons/infoIcons";
import { Box, TouchableBox } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { Text } from "../../../design/primitives/Text";
import { CenteredContent } from "../../../design/screen/CenteredContent";
import { Circle, Path, Svg } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { useOnce } from "../../../foundation/effects/scheduling";
import { trackRUMAction, trackRUMView } from "../../../foundation/logging/monitoring";
import { useTranslation } from "../../../foundation/texts/texts";
import { navigate } from "../../../frame/navigation/navigationRef";

/** Opens the lobby, which closes the slip. */
const openLobby = () => navigate("PickemHome", { screen: "Lobby", params: { screen: "LobbyScreen" } });

const reportEmptySlip = () => trackRUMView("betslip_pickem");

const addFirstPlayers = () => {
  trackRUMAction("empty-pickslip-add-players");
  openLobby();
};

const ExclamationMark = () => (
  <Svg width={76} height={76} viewBox="0 0 76 76">
    <Circle cx={38} cy={38} r={38} fill="#1E1F24" />
    <Path d="M38 22v20" fill="none" stroke={designSystem.colors.gray1} strokeWidth={5} strokeLinecap="round" />
    <Circle cx={38} cy={53} r={3} fill={designSystem.colors.gray1} />
  </Svg>
);

export function EmptyPickSlipInfo() {
  const { t } = useTranslation("betslip_pickem");
  useOnce(reportEmptySlip);
  return (
    <CenteredContent>
      <Box alignItems="center" paddingHorizontal="s24">
        <ExclamationMark />
        <Text role="heading" variant="headlineSmall" textAlign="center" marginTop="s12">
          {t("no_players_added")}
        </Text>
        <Text variant="bodySmall" color="gray2" textAlign="center" marginTop="s8" marginBottom="s20">
          {t("no_valid_picks")}
        </Text>
        <Button hierarchy="primary" shape="pill" label={t("add_players")} onPress={addFirstPlayers} />
      </Box>
    </CenteredContent>
  );
}

const CARD_NAME = "Invalid picks card";

function reportCard() {
  KivoAnalytics.trackEvent(AnalyticsEvent.VIEW, { content: CARD_NAME });
  KivoAnalytics.trackEvent(AnalyticsEvent.PRE_SUBMIT_ERRORS, { errorCode: "101", errorKey: "INVALID_CRITERIA" });
}
const reportInvalidPicks = () => trackRUMView("invalid-picks");

const addMorePlayers = () => {
  KivoAnalytics.trackEvent(AnalyticsEvent.CLICK, { button: CARD_NAME });
  trackRUMAction("invalid-picks-pressed");
  openLobby();
};

export function InvalidPicksInfo() {
  const { t } = useTranslation("betslip_pickem");
  // Analytics counts the card on every return to the slip, monitoring only when it appears.
  useFocusEffect(useCallback(reportCard, []));
  useOnce(reportInvalidPicks);
  return (
    <TouchableBox
      role="button"
      onPress={addMorePlayers}
      flexDirection="row"
      alignItems="center"
      gap="s16"
      padding="s16"
      marginBottom="s24"
      borderRadius="r16"
      backgroundColor="gray6"
    >
      <InfoFilledIcon />
      <Box flex={1}>
        <Text variant="titleMedium">{t("more_players")}</Text>
        <Text variant="bodySmall" color="gray2">
          {`${t("no_valid_picks")} `}
          <Text variant="titleSmall">{t("add_players")}</Text>
        </Text>
      </Box>
    </TouchableBox>
  );
}
