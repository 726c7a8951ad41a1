import { useNavigation } from "@react-navigation/native";
import { Text } from "../../design/primitives/Text";
import { openPage } from "../../design/webView/openPage";
import { trackRG } from "../../foundation/analytics/customerData";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

/** Leads to the state's page about responsible gaming. */
export function FindMoreResourcesRgr() {
  const { t } = useTranslation("account");
  const navigation = useNavigation();
  const link = useJurisdictionStore((state) =>
    state.jurisdictionSettings?.productConfig?.screenLinks.find(({ link_type }) => link_type === "RGResources"),
  );
  const open = () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.RESPONSIBLE_GAMING);
    if (!link?.url) return;
    trackRG.gamingLimitScreen(link.label ?? "");
    openPage(navigation, { uri: link.url });
  };
  return (
    <Text variant="bodySmall" color="gray2" marginTop="s24">
      {t("find_more_resources_in")}{" "}
      <Text
        variant="bodySmall"
        color="gray2"
        fontWeight="500"
        textDecorationLine="underline"
        role="link"
        onPress={open}
      >
        {t("responsible_gaming_resources")}
      </Text>
    </Text>
  );
}
