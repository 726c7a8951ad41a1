import { Drawing, type IconProps } from "../../design/icons/Drawing";
import { Path } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";

/** Points to the left, at who has won. */
export const WinTriangle = ({ fill = designSystem.colors.gray1, ...props }: IconProps) => (
  <Drawing width={8} height={8} viewBox="0 0 8 8" {...props}>
    <Path fill={fill} d="M7 .8v6.4a.4.4 0 0 1-.6.34L1.05 4.34a.4.4 0 0 1 0-.68L6.4.46A.4.4 0 0 1 7 .8z" />
  </Drawing>
);
