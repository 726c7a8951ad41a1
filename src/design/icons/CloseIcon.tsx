import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

export const CloseIcon = ({ color = designSystem.colors.gray1, ...props }: IconProps) => (
  <Drawing width={24} height={24} viewBox="0 0 24 24" {...props}>
    <Path d="M6 6l12 12M18 6L6 18" stroke={color} strokeWidth={2} strokeLinecap="round" />
  </Drawing>
);
