/*
 * Draws the corner marks for collapsing and expanding, and a pin with or without a slash.
 */
import type { ReactNode } from "react";
import { Path, Svg } from "../svg/svg";
import { type IconProps, outlineIcon } from "./createIcon";

export const CollapseCornersIcon = outlineIcon("M9 4v5H4M20 9h-5V4M15 20v-5h5M4 15h5v5", [24, 24], "gray1");

export const ExpandCornersIcon = outlineIcon("M4 9V4h5M15 4h5v5M20 15v5h-5M9 20H4v-5", [24, 24], "gray1");

type Props = IconProps & { children?: ReactNode };

/**
 * Children come after the pin's path, so they cover it.
 */
export const PushPinSvg = ({ children, ...props }: Props) => (
  <Svg width={24} height={24} {...props}>
    <Path
      d="M16 9V4h1a1 1 0 0 0 0-2H7a1 1 0 0 0 0 2h1v5a3 3 0 0 1-3 3v2h5.97v6.5L12 21.5l1.03-1V14H19v-2a3 3 0 0 1-3-3z"
      fill="white"
    />
    {children}
  </Svg>
);

/**
 * Reuses the pin and passes the red slash as its child, so a change to the pin's shape shows in
 * both.
 */
export const PushPinOffSvg = (props: IconProps) => (
  <PushPinSvg {...props}>
    <Path d="M4 4l16 16" stroke="#FF0000" strokeWidth={3} strokeLinecap="round" />
  </PushPinSvg>
);
