import { Switch } from "react-native";
import { useAlerts } from "../../design/sheets/useAlerts";
import { useTrackingEnabled } from "../../foundation/analytics/trackingPermission";
import { useTranslation } from "../../foundation/texts/texts";
import { switchColors } from "../../frame/BiometricsSwitch";
import { openPlatformSettings } from "./openPlatformSettings";

/** Whether advertisements may follow the user. Only the phone's settings change that, so a press leads there. */
export function AppTrackingAdvertisingSwitch() {
  const { t } = useTranslation("account");
  const { showInfoSheet } = useAlerts();
  const { isEnabled, isLoading } = useTrackingEnabled();
  const explain = () =>
    showInfoSheet({
      title: t("targeted_advertising"),
      description: t("targeted_advertising_subtext"),
      buttonLabel: t("common:go_to_settings"),
      handlePress: openPlatformSettings,
    });
  if (isLoading) return null;
  return (
    <Switch
      {...switchColors}
      accessibilityLabel={t("targeted_advertising")}
      value={isEnabled}
      onValueChange={explain}
    />
  );
}
