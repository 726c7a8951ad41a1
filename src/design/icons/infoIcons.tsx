/*
 * Draws information marks as a filled disc, as a ring, and as a ring whose inner "i" has its own
 * colour.
 */
import { Circle, Path, Svg } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { filledIcon, type IconProps } from "./createIcon";

/**
 * The dot and bar lie inside the disc, so the even-odd rule of `filledIcon` cuts them out.
 */
export const InfoFilledIcon = filledIcon(
  "M12 2a10 10 0 1 0 0 20a10 10 0 0 0 0-20zm0 4.5a1.25 1.25 0 1 1 0 2.5a1.25 1.25 0 0 1 0-2.5zm0 4a1 1 0 0 1 1 1V16.5a1 1 0 0 1-2 0V11.5a1 1 0 0 1 1-1z",
  [24, 24],
  "white",
);

export const InfoFilledLightIcon = ({ color = designSystem.colors.gray1, ...props }: IconProps) => (
  <InfoFilledIcon color={color} {...props} />
);

/**
 * The circles of radius 11 and 8.5 leave a ring 2.5 thick. The "i" lies inside both, a third
 * layer, so even-odd fills it again.
 */
export const InfoOutlineIcon = filledIcon(
  "M11 0a11 11 0 1 0 0 22a11 11 0 0 0 0-22zm0 2.5a8.5 8.5 0 1 1 0 17a8.5 8.5 0 0 1 0-17zm0 2.7a1.4 1.4 0 1 1 0 2.8a1.4 1.4 0 0 1 0-2.8zm0 4.2a1.25 1.25 0 0 1 1.25 1.25v4.6a1.25 1.25 0 0 1-2.5 0v-4.6A1.25 1.25 0 0 1 11 9.4z",
  [22, 22],
  "gray2",
);

type TwoToneProps = IconProps & { size?: number; fillColor?: string };

/**
 * `size` changes width and height while the view box stays 16 wide, so the drawing scales as a
 * whole.
 */
export const InfoOutlineTwoToneIcon = ({
  size = 16,
  color = designSystem.colors.gray2,
  fillColor = "#8E979C",
  ...props
}: TwoToneProps) => (
  <Svg width={size} height={size} viewBox="0 0 16 16" {...props}>
    <Circle cx={8} cy={8} r={7.25} fill="none" stroke={color} strokeWidth={1.5} />
    <Path
      fill={fillColor}
      d="M8 4a.95.95 0 1 1 0 1.9A.95.95 0 0 1 8 4zm0 3a.75.75 0 0 1 .75.75v3.5a.75.75 0 0 1-1.5 0v-3.5A.75.75 0 0 1 8 7z"
    />
  </Svg>
);
