import { Path } from "../svg/svg";
import { Drawing, type IconProps } from "./Drawing";

/** What no longer counts. `VoidedIcon` is the same for the smallest places. */
export const VoidedMark = ({ fill = "#41494E", ...props }: IconProps) => (
  <Drawing width={21} height={20} viewBox="0 0 21 20" {...props}>
    <Path d="M10.5 1a9 9 0 1 0 0 18a9 9 0 0 0 0-18zM4.14 3.64l12.72 12.72" fill="none" stroke={fill} strokeWidth={2} />
  </Drawing>
);
