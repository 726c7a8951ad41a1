import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

/** An arrow that leaves its box. */
export const ShareIcon = ({ color = designSystem.colors.gray3, ...props }: IconProps) => (
  <Drawing width={16} height={16} viewBox="0 0 16 16" {...props}>
    <Path
      fill="none"
      stroke={color}
      strokeWidth={1.5}
      strokeLinecap="round"
      strokeLinejoin="round"
      d="M8 10V1.75M5 4.25l3-2.75 3 2.75M4.5 7H3.25v7.25h9.5V7H11.5"
    />
  </Drawing>
);
