import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

export const CloseThin = ({ color = designSystem.colors.gray5, ...props }: IconProps) => (
  <Drawing width={16} height={16} {...props}>
    <Path d="M3.5 3.5l9 9M12.5 3.5l-9 9" stroke={color} strokeWidth={1.25} strokeLinecap="round" />
  </Drawing>
);
