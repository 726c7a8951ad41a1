import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

export const ChevronDownIcon = ({ color = designSystem.colors.gray2, ...props }: IconProps) => (
  <Drawing width={24} height={24} viewBox="0 0 24 24" {...props}>
    <Path d="M6 9l6 6 6-6" fill="none" stroke={color} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" />
  </Drawing>
);
