/*
 * Draws a white 24 by 24 pin and then its `children`, so an overlay passed in is painted on top of
 * the pin.
 */
import type { ReactNode } from "react";
import { Path } from "../svg/svg";
import { Drawing, type IconProps } from "./Drawing";

type Props = IconProps & { children?: ReactNode };

export const PushPinSvg = ({ children, ...props }: Props) => (
  <Drawing width={24} height={24} {...props}>
    <Path
      d="M16 9V4h1a1 1 0 0 0 0-2H7a1 1 0 0 0 0 2h1v5a3 3 0 0 1-3 3v2h5.97v6.5L12 21.5l1.03-1V14H19v-2a3 3 0 0 1-3-3z"
      fill="white"
    />
    {children}
  </Drawing>
);
