import { Path, Svg } from "../svg/svg";
import type { SvgProps } from "../svg/types";
import { type ColorName, designSystem } from "../tokens/designSystem";

export type IconProps = SvgProps;

type Size = readonly [width: number, height: number];

/** Creates an icon from one filled shape. Set its colour with `color` or `fill`. */
export const filledIcon =
  (d: string, [width, height]: Size, defaultColor: ColorName) =>
  ({ color = designSystem.colors[defaultColor], fill = color, ...props }: IconProps) => (
    <Svg width={width} height={height} viewBox={`0 0 ${width} ${height}`} {...props}>
      <Path d={d} fill={fill} fillRule="evenodd" />
    </Svg>
  );

/** Creates an icon from lines with round ends. */
export const outlineIcon =
  (d: string, [width, height]: Size, defaultColor: ColorName, strokeWidth = 2) =>
  ({ color = designSystem.colors[defaultColor], ...props }: IconProps) => (
    <Svg width={width} height={height} viewBox={`0 0 ${width} ${height}`} {...props}>
      <Path d={d} fill="none" stroke={color} strokeWidth={strokeWidth} strokeLinecap="round" strokeLinejoin="round" />
    </Svg>
  );
