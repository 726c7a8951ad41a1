import { useNavigation } from "@react-navigation/native";
import { Text } from "../../design/primitives/Text";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { trackRG } from "../../foundation/analytics/customerData";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { ActionItem, commonStyles } from "../ActionItem";

export default function TimeoutScreen() {
  const { t } = useTranslation("rg");
  const navigation = useNavigation();
  const add = () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.ADD_TIMEOUT);
    trackRG.timeoutScreen("Timeout Add");
    navigation.navigate("TimeoutAdd");
  };
  return (
    <ScrollableScreen screenNavBarProps={{ title: t("timeout") }} scrollViewProps={{ style: commonStyles.scrollView }}>
      <Text variant="bodySmall" color="gray2">
        If you wish to disable your account for any reason, you can do so for 3 to 365 days. The account will be
        automatically reenabled at the end of the timeout period.
      </Text>
      <ActionItem label={t("timeout")} buttonLabel="Add" handlePress={add} />
    </ScrollableScreen>
  );
}
