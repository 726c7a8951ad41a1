import { type FloatingModalConfig, useFloatingModal } from "../../design/overlays/useFloatingModal";
import { Touchable } from "../../design/primitives/Touchable";
import { designSystem } from "../../design/tokens/designSystem";
import { GameTrackerIcon } from "./GameTrackerIcon";

type Props = {
  config: FloatingModalConfig;
  sideEffectOnPress?: () => void;
  iconColor?: string;
};

/** Shows the event's tracker in the floating window. */
export function GameTrackerButton({ config, sideEffectOnPress, iconColor = designSystem.colors.gray3 }: Props) {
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
