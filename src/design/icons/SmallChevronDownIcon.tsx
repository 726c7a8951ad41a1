import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

export const SmallChevronDownIcon = ({ color = designSystem.colors.gray1, ...props }: IconProps) => (
  <Drawing width={12} height={13} viewBox="0 0 12 13" {...props}>
    <Path fill={color} d="M6 9.6L1.5 5.1l1.1-1.1L6 7.4 9.4 4l1.1 1.1z" />
  </Drawing>
);
