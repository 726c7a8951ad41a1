/*
 * Draws a tiny circle with a slash through it.
 */
import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

/**
 * `fill` ends up as the colour of the lines, because the path itself stays unfilled.
 */
export const VoidedIcon = ({ fill = designSystem.colors.gray4, ...props }: IconProps) => (
  <Drawing width={8} height={8} viewBox="0 0 8 8" {...props}>
    <Path d="M4 .5a3.5 3.5 0 1 0 0 7a3.5 3.5 0 0 0 0-7zM1.53 1.53L6.47 6.47" fill="none" stroke={fill} />
  </Drawing>
);
