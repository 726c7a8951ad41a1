import { Path, Svg } from "../svg/svg";
import type { SvgProps } from "../svg/types";
import { type ColorName, designSystem } from "../tokens/designSystem";

/** What an icon takes besides its colours: every property of a drawing, laid over the icon's own. */
export type IconProps = SvgProps;

/** The canvas of an icon. */
export const Drawing = (props: IconProps) => <Svg {...props} />;

type Size = readonly [width: number, height: number];

/** Makes an icon of one filled shape. It takes another colour as its `color` or its `fill`. */
export const shape =
  (d: string, [width, height]: Size, ownColor: ColorName) =>
  ({ color = designSystem.colors[ownColor], fill = color, ...props }: IconProps) => (
    <Drawing width={width} height={height} viewBox={`0 0 ${width} ${height}`} {...props}>
      <Path d={d} fill={fill} fillRule="evenodd" />
    </Drawing>
  );

/** Makes an icon of lines with round ends. */
export const outline =
  (d: string, [width, height]: Size, ownColor: ColorName, strokeWidth = 2) =>
  ({ color = designSystem.colors[ownColor], ...props }: IconProps) => (
    <Drawing width={width} height={height} viewBox={`0 0 ${width} ${height}`} {...props}>
      <Path d={d} fill="none" stroke={color} strokeWidth={strokeWidth} strokeLinecap="round" strokeLinejoin="round" />
    </Drawing>
  );
