import { Path } from "../svg/svg";
import type { IconProps } from "./Drawing";
import { PushPinSvg } from "./PushPinSvg";

export const PushPinOffSvg = (props: IconProps) => (
  <PushPinSvg {...props}>
    <Path d="M4 4l16 16" stroke="#FF0000" strokeWidth={3} strokeLinecap="round" />
  </PushPinSvg>
);
