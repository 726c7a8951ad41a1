/*
 * Draws the icons that belong to input controls: the erase key, both states of a checkbox, an eye,
 * a magnifying glass and a warning slash.
 */
import { Path, Rect, Svg } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { filledIcon, type IconProps, outlineIcon } from "./createIcon";

export const BackspaceIcon = outlineIcon(
  "M10 1h15.5A2.5 2.5 0 0 1 28 3.5v13a2.5 2.5 0 0 1-2.5 2.5H10a2.5 2.5 0 0 1-1.9-.9L1.3 10l6.8-8.1A2.5 2.5 0 0 1 10 1zM14 6.5l7 7M21 6.5l-7 7",
  [29, 20],
  "white",
);

/**
 * The stroke is centred on the edge of the rectangle. With a width of 2 it reaches from 0 to 18
 * and fills the view box without being clipped.
 */
export const CheckboxOffIcon = (props: IconProps) => (
  <Svg width={18} height={18} viewBox="0 0 18 18" {...props}>
    <Rect x={1} y={1} width={16} height={16} fill="none" stroke={designSystem.colors.gray3} strokeWidth={2} />
  </Svg>
);

/**
 * The tick is a hole in the square, so it takes the colour of whatever lies behind the icon.
 */
export const CheckboxOnIcon = filledIcon(
  "M0 0h18v18H0zM7.5 14L15 6.5 13.6 5.1 7.5 11.2 4.4 8.1 3 9.5z",
  [18, 18],
  "gray1",
);

type EyeProps = IconProps & {
  /** Draws a line through the eye. */
  isCrossed?: boolean;
};

/**
 * The slash is appended to the same path as the eye, so it shares the eye's colour and line width.
 */
export const EyeIcon = ({ color = designSystem.colors.gray1, isCrossed = false, ...props }: EyeProps) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" {...props}>
    <Path
      d={`M2.5 12s3.5-6.5 9.5-6.5 9.5 6.5 9.5 6.5-3.5 6.5-9.5 6.5S2.5 12 2.5 12zM12 15a3 3 0 1 0 0-6 3 3 0 0 0 0 6z${isCrossed ? "M4 20 20 4" : ""}`}
      fill="none"
      stroke={color}
      strokeWidth={1.5}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

export const SearchIcon = outlineIcon(
  "M8.75 14.5a5.75 5.75 0 1 0 0-11.5 5.75 5.75 0 0 0 0 11.5zM13 13l4 4",
  [20, 20],
  "gray2",
  1.75,
);

export const SwitchWarningSlashIcon = (props: IconProps) => (
  <Svg width={16} height={16} viewBox="0 0 16 16" {...props}>
    <Path d="M4 4l8 8" stroke={designSystem.colors.warning} strokeWidth={1.75} />
  </Svg>
);
