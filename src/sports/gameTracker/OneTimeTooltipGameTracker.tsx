import { type ComponentProps, useEffect } from "react";
import { StyleSheet } from "react-native";
import { Tooltip } from "../../design/disclosure/Tooltip";
import type { FloatingModalConfig } from "../../design/overlays/useFloatingModal";
import { useTranslation } from "../../foundation/texts/texts";
import { GameTrackerButton } from "./GameTrackerButton";
import { useShowOneTime } from "./useShowOneTime";

type Props = {
  gameTrackerConfig: FloatingModalConfig;
  /** The tooltip shows once for each name, also after the user has signed out. */
  screenName: string;
  /** Where the explanation covers no score. */
  direction: ComponentProps<typeof Tooltip>["direction"];
  tooltipContentPosition?: ComponentProps<typeof Tooltip>["tooltipContentPosition"];
  iconColor?: string;
};

/** The tracker's button, explained the first time that a screen shows it. */
export function OneTimeTooltipGameTracker({
  gameTrackerConfig,
  screenName,
  direction,
  tooltipContentPosition,
  iconColor,
}: Props) {
  const { t } = useTranslation();
  const { show, handleInteraction } = useShowOneTime(screenName);
  const markAsSeen = () => void handleInteraction();

  // Whoever leaves the screen has seen it.
  useEffect(() => {
    if (show) return () => void handleInteraction();
  }, [show, handleInteraction]);

  if (!show) return <GameTrackerButton config={gameTrackerConfig} iconColor={iconColor} />;
  return (
    <Tooltip
      isAroundButton
      tooltipText={t("event_visualizer")}
      initialState="visible"
      direction={direction}
      tooltipContentPosition={tooltipContentPosition}
      tooltipContentStyles={styles.bubble}
      performSideEffectOnClose={markAsSeen}
    >
      <GameTrackerButton config={gameTrackerConfig} iconColor={iconColor} sideEffectOnPress={markAsSeen} />
    </Tooltip>
  );
}

// By itself the bubble would grow no wider than the button.
const styles = StyleSheet.create({ bubble: { width: 250 } });
