import { type ComponentProps, useCallback, useEffect, useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { Tooltip } from "../../design/disclosure/Tooltip";
import type { IconProps } from "../../design/icons/createIcon";
import { type FloatingModalConfig, useFloatingModal } from "../../design/overlays/useFloatingModal";
import { Touchable } from "../../design/primitives/Touchable";
import { Circle, Path, Svg } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";
import { read, save } from "../../foundation/storage/storage";
import { useTranslation } from "../../foundation/texts/texts";

const lines = [
  "M3 6V3H6",
  "M18 3H21V6",
  "M6 21H3V18",
  "M21 18V21H18",
  "M12 7C7.5 7 5 10.3333 4.5 12C5 13.6667 7.5 17 12 17C16.5 17 19 13.6667 19.5 12C19 10.3333 16.5 7 12 7Z",
];

const GameTrackerIcon = ({ color = designSystem.colors.white, ...props }: IconProps) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" {...props}>
    <Circle cx={12} cy={12} r={2} fill={color} />
    {lines.map((line) => (
      <Path key={line} d={line} stroke={color} strokeWidth={2} />
    ))}
  </Svg>
);

type ButtonProps = {
  config: FloatingModalConfig;
  sideEffectOnPress?: () => void;
  iconColor?: string;
};

/** Opens the event's tracker in the floating window. */
export function GameTrackerButton({ config, sideEffectOnPress, iconColor = designSystem.colors.gray3 }: ButtonProps) {
  const { openModal } = useFloatingModal();
  return (
    <Touchable
      role="button"
      aria-label="Game tracker"
      hitSlop={8}
      onPress={() => {
        openModal(config);
        sideEffectOnPress?.();
      }}
    >
      <GameTrackerIcon color={iconColor} />
    </Touchable>
  );
}

/** For something that a user sees once. Returns whether to show it, and a function that marks it as seen. */
export function useShowOneTime(storageKey: string) {
  const [show, setShow] = useState(false);
  const isHandled = useRef(false);

  useEffect(() => {
    let isCurrent = true;
    void read(storageKey).then((isSeen) => {
      // Undefined means that the storage can't be read. It would then show every time, so it doesn't show at all.
      if (isCurrent) setShow(isSeen !== undefined && !isSeen);
    });
    return () => {
      isCurrent = false;
    };
  }, [storageKey]);

  const handleInteraction = useCallback(async () => {
    if (isHandled.current) return;
    await save(storageKey, true);
    isHandled.current = true;
    setShow(false);
  }, [storageKey]);

  return { show, handleInteraction };
}

type Props = {
  gameTrackerConfig: FloatingModalConfig;
  /** The tooltip shows once for each name. */
  screenName: string;
  /** Choose a direction in which the tooltip covers no score. */
  direction: ComponentProps<typeof Tooltip>["direction"];
  tooltipContentPosition?: ComponentProps<typeof Tooltip>["tooltipContentPosition"];
  iconColor?: string;
};

/** The tracker's button, with a tooltip the first time that a screen shows it. */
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

  // Leaving the screen marks the tooltip as seen.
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

// By default the bubble would be only as wide as the button.
const styles = StyleSheet.create({ bubble: { width: 250 } });
