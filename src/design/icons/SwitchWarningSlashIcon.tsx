/*
 * Draws a single diagonal line in the warning colour, from (4, 4) to (12, 12) on a 16 by 16 grid.
 */
import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

export const SwitchWarningSlashIcon = (props: IconProps) => (
  <Drawing width={16} height={16} viewBox="0 0 16 16" {...props}>
    <Path d="M4 4l8 8" stroke={designSystem.colors.warning} strokeWidth={1.75} />
  </Drawing>
);
