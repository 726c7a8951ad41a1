import { type FloatingModalConfig, useFloatingModal } from "../../design/overlays/useFloatingModal";
import { Touchable } from "../../design/primitives/Touchable";
import { designSystem } from "../../design/tokens/designSystem";
import { GameTrackerIcon } from "./GameTrackerIcon";

type Props = {
  config: FloatingModalConfig;
  sideEffectOnPress?: () => void;
  iconColor?: string;
  /** Another button around it speaks for it. */
  isInButton?: boolean;
};

export const GAME_TRACKER = "Game tracker";

/** Shows the event's tracker in the floating window. */
export function GameTrackerButton({
  config,
  sideEffectOnPress,
  iconColor = designSystem.colors.gray3,
  isInButton = false,
}: Props) {
  const { openModal } = useFloatingModal();
  return (
    <Touchable
      {...(isInButton
        ? { testID: "gameTracker", accessible: false, focusable: false }
        : { role: "button", "aria-label": GAME_TRACKER })}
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
