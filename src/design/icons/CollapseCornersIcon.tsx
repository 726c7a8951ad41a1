import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

export const CollapseCornersIcon = ({ color = designSystem.colors.gray1, ...props }: IconProps) => (
  <Drawing width={24} height={24} {...props}>
    <Path
      d="M9 4v5H4M20 9h-5V4M15 20v-5h5M4 15h5v5"
      fill="none"
      stroke={color}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Drawing>
);
