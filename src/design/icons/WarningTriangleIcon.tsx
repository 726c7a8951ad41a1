/*
 * Draws a filled triangle with an exclamation mark cut out of it.
 */
import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

/**
 * The mark's bar and dot are subpaths inside the triangle. The `evenodd` rule leaves them open, so
 * the background shows through.
 */
export const WarningTriangleIcon = ({ fill = designSystem.colors.gray1, ...props }: IconProps) => (
  <Drawing width={36} height={36} viewBox="0 0 36 36" {...props}>
    <Path
      fillRule="evenodd"
      fill={fill}
      d="M15.39 5.81a3 3 0 0 1 5.22 0l11.85 20.91a3 3 0 0 1-2.61 4.48H6.15a3 3 0 0 1-2.61-4.48zM18 12a1.5 1.5 0 0 0-1.5 1.5v6.75a1.5 1.5 0 0 0 3 0V13.5A1.5 1.5 0 0 0 18 12zm0 11.5a1.75 1.75 0 1 0 0 3.5a1.75 1.75 0 0 0 0-3.5z"
    />
  </Drawing>
);
