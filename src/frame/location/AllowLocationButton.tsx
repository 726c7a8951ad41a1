import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { isAndroid, isWeb } from "../../device/platform/platform";
import { position } from "../../device/position/position";
import type { PermissionStatus } from "../../device/position/types";
import { useTranslation } from "../../foundation/texts/texts";
import { openLocationSettings } from "../openLocationSettings";

const switchLocationOn = () => position.switchOn().catch(openLocationSettings);

type Props = {
  permissionStatus?: PermissionStatus;
  /** Asks for the permission once more, where the system lets the app do so: in browsers. */
  askAgain: () => void;
};

/** Leads to where the user can let the app know the position. */
export function AllowLocationButton({ permissionStatus, askAgain }: Props) {
  const { t } = useTranslation("allow_location");
  if (!permissionStatus || permissionStatus === "granted") return null;
  if (isWeb) {
    // Once refused, only the browser's own controls can change it.
    if (permissionStatus !== "denied") return null;
    return <Button size="l" hierarchy="primary" label={t("allow_location_services")} onPress={askAgain} />;
  }
  if (permissionStatus === "unavailable") {
    return (
      <Button
        size="l"
        hierarchy="primary"
        label={t("allow_location_services")}
        onPress={() => void switchLocationOn()}
      />
    );
  }
  return (
    <Box gap="s8">
      <Button size="l" hierarchy="primary" label={t("go_to_permissions")} onPress={() => void openLocationSettings()} />
      {isAndroid ? (
        <Text variant="bodySmall" color="gray2" textAlign="center">
          {t("turn_on_precise_location_android")}
        </Text>
      ) : null}
    </Box>
  );
}
