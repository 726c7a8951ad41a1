import { Drawing, type IconProps } from "../../../design/icons/Drawing";
import { Circle, Path } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";

export const IconCircledClose = ({ color = designSystem.colors.gray3, ...props }: IconProps) => (
  <Drawing width={20} height={20} viewBox="0 0 20 20" {...props}>
    <Circle cx={10} cy={10} r={8.25} fill="none" stroke={color} strokeWidth={1.5} />
    <Path d="M7 7l6 6M13 7l-6 6" stroke={color} strokeWidth={1.5} strokeLinecap="round" />
  </Drawing>
);
