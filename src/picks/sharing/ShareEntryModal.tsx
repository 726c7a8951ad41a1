/*
 * Shows the share sheet: a title, a description and a grid of buttons, one for each target that
 * `useShareTargets` returns for the link and picture. The modal passes its params to the content,
 * which gets the targets and spreads each into a button. A press records the chosen target and
 * then runs that target's own `share`.
 */
import { StyleSheet } from "react-native";
import { Box, TouchableBox } from "../../design/primitives/Box";
import { LinearGradient } from "../../design/primitives/LinearGradient";
import { Text } from "../../design/primitives/Text";
import type { SheetProps } from "../../design/sheets/appSheet";
import { Modal } from "../../design/sheets/Modal";
import type { Alerts } from "../../design/sheets/useAlerts";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { type ShareTarget, useShareTargets } from "./sheet/useShareTargets";

/**
 * Sizes the circle and the gradient inside it. The corner radius is half of it, 28, which makes
 * the square round.
 */
const CIRCLE_SIZE = 56;

/** One way to share. The sheet stays open afterwards. */
export function ShareButton({ name, background, icon, share }: ShareTarget) {
  const { t } = useTranslation("pickem_share_entry_modal");
  // The event is sent before sharing starts, so it counts choices and not completed shares. The
  // empty catch keeps a failed or cancelled share from becoming an unhandled rejection.
  const press = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.SHARE_OPTION, { platform: name });
    // Most targets explain their own failures.
    void share().catch(() => {});
  };
  return (
    <TouchableBox role="button" width="33.33%" alignItems="center" gap="s8" onPress={press} testID={`share-${name}`}>
      <Box
        width={CIRCLE_SIZE}
        height={CIRCLE_SIZE}
        alignItems="center"
        justifyContent="center"
        style={[styles.circle, typeof background === "string" && { backgroundColor: background }]}
      >
        {typeof background === "string" ? null : (
          <LinearGradient {...background} width={CIRCLE_SIZE} height={CIRCLE_SIZE} style={StyleSheet.absoluteFill} />
        )}
        <Box>{icon}</Box>
      </Box>
      <Text variant="bodySmall">{t(`buttons.${name}`)}</Text>
    </TouchableBox>
  );
}

/**
 * Clipping is needed for the gradient, a square that fills the circle and would show its corners.
 */
const styles = StyleSheet.create({ circle: { borderRadius: CIRCLE_SIZE / 2, overflow: "hidden" } });

type ShareData = {
  /**
   * May be missing, in which case the targets have just the picture to work with.
   */
  link?: string;
  imageUri: string;
  /** Has no effect: toasts show through the alerts of the whole app. */
  showToast?: Alerts["showToast"];
  /** Runs whenever the sheet closes, for whatever reason. */
  onDismiss?: () => void;
};

function Content({ link, imageUri }: ShareData) {
  const { t } = useTranslation("pickem_share_entry_modal");
  const targets = useShareTargets({ link, imageUri });
  return (
    <Box padding="s16" gap="s16">
      <Text role="heading" variant="headlineMedium" fontWeight="700" textAlign="center">
        {t("title")}
      </Text>
      <Text variant="bodyMedium" color="gray2" textAlign="center">
        {t("description")}
      </Text>
      <Box flexDirection="row" flexWrap="wrap" rowGap="s16" marginBottom="s16">
        {targets.map((target) => (
          <ShareButton key={target.name} {...target} />
        ))}
      </Box>
    </Box>
  );
}

/**
 * `onDismiss` goes to the modal itself and not to the buttons, so a finished share doesn't trigger
 * it.
 */
export default function ShareEntryModal({ modalRef, params }: SheetProps<ShareData>) {
  return (
    <Modal id="shareEntry" modalRef={modalRef} onDismiss={params.onDismiss}>
      <Content {...params} />
    </Modal>
  );
}
