/*
 * Draws a crossed-out circle in a tiny and a larger size, with `fill` as the colour of the lines.
 */
import { Path, Svg } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import type { IconProps } from "./createIcon";

export const VoidedIcon = ({ fill = designSystem.colors.gray4, ...props }: IconProps) => (
  <Svg width={8} height={8} viewBox="0 0 8 8" {...props}>
    <Path d="M4 .5a3.5 3.5 0 1 0 0 7a3.5 3.5 0 0 0 0-7zM1.53 1.53L6.47 6.47" fill="none" stroke={fill} />
  </Svg>
);

/**
 * The slash ends on the circle: 9 × 0.707 is about 6.36, and 10.5 − 6.36 gives the starting x of
 * 4.14.
 */
export const VoidedMark = ({ fill = "#41494E", ...props }: IconProps) => (
  <Svg width={21} height={20} viewBox="0 0 21 20" {...props}>
    <Path d="M10.5 1a9 9 0 1 0 0 18a9 9 0 0 0 0-18zM4.14 3.64l12.72 12.72" fill="none" stroke={fill} strokeWidth={2} />
  </Svg>
);
