import { Drawing, type IconProps } from "../../design/icons/Drawing";
import { Circle, Path } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";

/** Something that sends: the game is on. */
export const LiveIcon = ({ color = designSystem.colors.green1, ...props }: IconProps) => (
  <Drawing width={16} height={12} viewBox="0 0 16 12" {...props}>
    <Circle cx={8} cy={6} r={2} fill={color} />
    <Path
      fill="none"
      stroke={color}
      strokeWidth={1.5}
      strokeLinecap="round"
      d="M4.6 2.9a4.6 4.6 0 0 0 0 6.2M11.4 2.9a4.6 4.6 0 0 1 0 6.2M2.2 1.1a7.6 7.6 0 0 0 0 9.8M13.8 1.1a7.6 7.6 0 0 1 0 9.8"
    />
  </Drawing>
);
