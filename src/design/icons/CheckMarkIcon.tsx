import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

export const CheckMarkIcon = ({ color = designSystem.colors.green, ...props }: IconProps) => (
  <Drawing width={16} height={16} {...props}>
    <Path
      d="M13.78 3.97a.85.85 0 0 1 .02 1.2l-7.1 7.25a.85.85 0 0 1-1.22 0L2.2 9.06a.85.85 0 0 1 1.22-1.19l2.67 2.74 6.49-6.62a.85.85 0 0 1 1.2-.02z"
      fill={color}
    />
  </Drawing>
);
