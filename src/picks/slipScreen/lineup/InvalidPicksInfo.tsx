import { useFocusEffect } from "@react-navigation/native";
import { useCallback } from "react";
import { InfoFilledIcon } from "../../../design/icons/InfoFilledIcon";
import { Box, TouchableBox } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { useOnce } from "../../../foundation/effects/useOnce";
import { trackRUMAction, trackRUMView } from "../../../foundation/logging/monitoring";
import { useTranslation } from "../../../foundation/texts/texts";
import { openLobby } from "./openLobby";

const CARD = "Invalid picks card";

function reportCard() {
  KivoAnalytics.trackEvent(AnalyticsEvent.VIEW, { content: CARD });
  KivoAnalytics.trackEvent(AnalyticsEvent.PRE_SUBMIT_ERRORS, { errorCode: "101", errorKey: "INVALID_CRITERIA" });
}
const reportView = () => trackRUMView("invalid-picks");

const addPlayers = () => {
  KivoAnalytics.trackEvent(AnalyticsEvent.CLICK, { button: CARD });
  trackRUMAction("invalid-picks-pressed");
  openLobby();
};

/** Says that the lineup is too small for an entry, and leads to more players. */
export function InvalidPicksInfo() {
  const { t } = useTranslation("betslip_pickem");
  useFocusEffect(useCallback(reportCard, []));
  useOnce(reportView);
  return (
    <TouchableBox
      role="button"
      onPress={addPlayers}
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
