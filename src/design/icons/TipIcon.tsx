import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

/** The pointer of a speech bubble, apex up. */
export const TipIcon = ({ color = designSystem.colors.gray5, ...props }: IconProps) => (
  <Drawing width={20} height={10} viewBox="0 0 20 10" {...props}>
    <Path fill={color} d="M8.62 1.31a2 2 0 0 1 2.76 0L20 10H0z" />
  </Drawing>
);
