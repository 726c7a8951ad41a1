import { StyleSheet } from "react-native";
import { Box, TouchableBox } from "../../../design/primitives/Box";
import { LinearGradient } from "../../../design/primitives/LinearGradient";
import { Text } from "../../../design/primitives/Text";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../../foundation/texts/texts";
import type { ShareTarget } from "./useShareTargets";

const SIZE = 56;

/** One way to share. The sheet stays open after it. */
export function ShareButton({ name, ground, icon, share }: ShareTarget) {
  const { t } = useTranslation("pickem_share_entry_modal");
  const press = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.SHARE_OPTION, { platform: name });
    // Whoever leaves the other app again knows that nothing was shared.
    void share().catch(() => {});
  };
  return (
    <TouchableBox role="button" width="33.33%" alignItems="center" gap="s8" onPress={press} testID={`share-${name}`}>
      <Box
        width={SIZE}
        height={SIZE}
        alignItems="center"
        justifyContent="center"
        style={[styles.circle, typeof ground === "string" && { backgroundColor: ground }]}
      >
        {typeof ground === "string" ? null : (
          <LinearGradient {...ground} width={SIZE} height={SIZE} style={StyleSheet.absoluteFill} />
        )}
        <Box>{icon}</Box>
      </Box>
      <Text variant="bodySmall">{t(`buttons.${name}`)}</Text>
    </TouchableBox>
  );
}

const styles = StyleSheet.create({ circle: { borderRadius: SIZE / 2, overflow: "hidden" } });
