import { useCallback, useState } from "react";
import { LOGO_MARK_PATH } from "../../design/icons/LogoMarkIcon";
import { Box, SizedBox } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { BottomBar } from "../../design/screen/BottomBar";
import { CenteredContent } from "../../design/screen/CenteredContent";
import { Screen } from "../../design/screen/Screen";
import { Defs, G, LinearGradient, Path, Rect, Stop, Svg } from "../../design/svg/svg";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useResumeEffect } from "../../foundation/effects/resumeEffects";
import { logger } from "../../foundation/logging/logger";
import { useTranslation } from "../../foundation/texts/texts";
import { useCoreNavigation } from "../navigation/useCoreNavigation";
import { openLocationSettings } from "../openExternal";
import { areNotificationsGranted, skipPushPrimer } from "../pushPrimer";
import { Word } from "../Wordmark";

const { gray1, gray2, gray3, gray4, gray5, gray6, gray7, gray8, lightBlue, purple } = designSystem.colors;

/** The upper part of a phone with a notification of the app. */
export const Illustration = () => (
  <Svg width="100%" height={334} viewBox="0 0 393 334">
    <Defs>
      <LinearGradient id="push-primer-fade" x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor={gray8} stopOpacity={0} />
        <Stop offset="0.3" stopColor={gray8} />
      </LinearGradient>
    </Defs>

    <Rect x={70} y={18} width={253} height={420} rx={42} fill={gray7} stroke={gray4} strokeWidth={3} />
    <Rect x={79} y={27} width={235} height={402} rx={34} fill={gray8} stroke={gray5} strokeWidth={1} />
    <Path d="M68.5 96v26M68.5 136v40M324.5 118v56" stroke={gray4} strokeWidth={4} strokeLinecap="round" />
    <Rect x={161} y={39} width={71} height={20} rx={10} fill={gray6} />
    <Path
      d="M113 226h70M113 246h110M113 266h46M248 226h32M248 246h32"
      stroke={gray5}
      strokeWidth={7}
      strokeLinecap="round"
    />

    <Rect x={24} y={100} width={345} height={88} rx={24} fill={gray6} stroke={gray4} strokeWidth={1} />
    <Rect x={40} y={116} width={56} height={56} rx={14} fill={lightBlue} />
    <Path d={LOGO_MARK_PATH} fill={purple} transform="translate(44 120) scale(2)" />
    <G transform="translate(112 124) scale(0.7)">
      <Word word="KIVO PICKS" fill={gray1} />
    </G>
    <G transform="translate(112 150) scale(0.55)">
      <Word word="BOOST PICKS" fill={gray2} />
    </G>
    <Path d="M338 130h12" stroke={gray3} strokeWidth={3} strokeLinecap="round" />

    {/* It extends below the drawing, because wide screens show more of the phone. */}
    <Rect x={0} y={204} width={393} height={400} fill="url(#push-primer-fade)" />
  </Svg>
);

/** Explains notifications before the user turns them on in the system's settings. */
export default function PushPrimerScreen() {
  const { t } = useTranslation("push_primer");
  const { openHome } = useCoreNavigation();
  const [isSkipping, setIsSkipping] = useState(false);

  useResumeEffect(
    useCallback(() => {
      let isCurrent = true;
      void areNotificationsGranted().then((areGranted) => {
        if (!areGranted || !isCurrent) return;
        KivoAnalytics.trackProductEvent(AnalyticsEvent.PUSH_PRIMER_NOTIFICATION_ALLOW);
        openHome();
      });
      return () => {
        isCurrent = false;
      };
    }, [openHome]),
  );

  const openSettings = () => {
    // Despite its name, it opens the system's settings for the whole app.
    openLocationSettings().catch((error) => logger.warn("[PushPrimer]: ", "The settings don't open", error));
    KivoAnalytics.trackProductEvent(AnalyticsEvent.PUSH_PRIMER_SETTINGS);
  };
  const skip = async () => {
    // A second press would count as a second skip, which hides this screen for a year.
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
