import type { LayoutChangeEvent } from "react-native";
import { Text } from "../../../design/primitives/Text";
import { useTranslation } from "../../../foundation/texts/texts";
import { openStore } from "../../../frame/openStore";
import { ActionTray } from "../../slipCards/ActionTray";

/** Leads to the app, where the device can't prove its place and so can't place bets. */
export function AppTray({ onLayout }: { onLayout: (event: LayoutChangeEvent) => void }) {
  const { t } = useTranslation("common");
  const reason = (
    <Text variant="bodySmall" color="gray2" textAlign="center">
      {t("play_needs_phone")}
    </Text>
  );
  return <ActionTray secondaryButton={reason} buttonLabel={t("get_app")} handlePress={openStore} onLayout={onLayout} />;
}
