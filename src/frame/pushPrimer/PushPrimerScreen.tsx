import { useCallback, useState } from "react";
import { Box, SizedBox } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { BottomBar } from "../../design/screen/BottomBar";
import { CenteredContent } from "../../design/screen/CenteredContent";
import { Screen } from "../../design/screen/Screen";
import { common } from "../../design/tokens/common";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useResumeEffect } from "../../foundation/effects/resumeEffects";
import { logger } from "../../foundation/logging/logger";
import { useTranslation } from "../../foundation/texts/texts";
import { useCoreNavigation } from "../navigation/useCoreNavigation";
import { openLocationSettings } from "../openLocationSettings";
import { areNotificationsGranted, skipPushPrimer } from "../pushPrimer";
import { Illustration } from "./Illustration";

/** Asks for notifications in the app's own words, before the system's settings do. */
export default function PushPrimerScreen() {
  const { t } = useTranslation("push_primer");
  const { openHome } = useCoreNavigation();
  const [isSkipping, setIsSkipping] = useState(false);

  useResumeEffect(
    useCallback(() => {
      let isShown = true;
      void areNotificationsGranted().then((areGranted) => {
        if (!areGranted || !isShown) return;
        KivoAnalytics.trackProductEvent(AnalyticsEvent.PUSH_PRIMER_NOTIFICATION_ALLOW);
        openHome();
      });
      return () => {
        isShown = false;
      };
    }, [openHome]),
  );

  const openSettings = () => {
    openLocationSettings().catch((error) => logger.warn("[PushPrimer]: ", "The settings don't open", error));
    KivoAnalytics.trackProductEvent(AnalyticsEvent.PUSH_PRIMER_SETTINGS);
  };
  const skip = async () => {
    // A second press would count as a second skip, and that one lasts a year.
    setIsSkipping(true);
    const skipCount = await skipPushPrimer();
    KivoAnalytics.trackProductEvent(AnalyticsEvent.PUSH_PRIMER_SKIP, { skip_count: skipCount });
    openHome();
  };

  return (
    <Screen edges={["top", "bottom"]}>
      <Box flex={1} padding="s16" style={common.narrow}>
        <CenteredContent>
          <Illustration />
          <Text role="heading" variant="displayMedium" fontWeight="800" textAlign="center">
            {t("title")}
          </Text>
          <SizedBox value={12} />
          <Text variant="bodyMedium" textAlign="center">
            {t("description")}
          </Text>
        </CenteredContent>
        <BottomBar>
          <Box gap="s16">
            <Button size="l" hierarchy="primary" label={t("turn_on_push_notifications")} onPress={openSettings} />
            <Button size="l" hierarchy="tertiary" label={t("skip_for_now")} disabled={isSkipping} onPress={skip} />
          </Box>
        </BottomBar>
      </Box>
    </Screen>
  );
}
