import { Drawing, type IconProps } from "../../design/icons/Drawing";
import { type FloatingModalConfig, useFloatingModal } from "../../design/overlays/useFloatingModal";
import { Touchable } from "../../design/primitives/Touchable";
import { Circle, Path } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";

const lines = [
  "M3 6V3H6",
  "M18 3H21V6",
  "M6 21H3V18",
  "M21 18V21H18",
  "M12 7C7.5 7 5 10.3333 4.5 12C5 13.6667 7.5 17 12 17C16.5 17 19 13.6667 19.5 12C19 10.3333 16.5 7 12 7Z",
];

const GameTrackerIcon = ({ color = designSystem.colors.white, ...props }: IconProps) => (
  <Drawing width={24} height={24} viewBox="0 0 24 24" fill="none" {...props}>
    <Circle cx={12} cy={12} r={2} fill={color} />
    {lines.map((line) => (
      <Path key={line} d={line} stroke={color} strokeWidth={2} />
    ))}
  </Drawing>
);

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
