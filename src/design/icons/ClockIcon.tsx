import { Path, Svg } from "../svg/svg";
import type { IconProps } from "./createIcon";

export const ClockIcon = ({ fill = "#000", ...props }: IconProps) => (
  <Svg width={14} height={14} viewBox="0 0 14 14" {...props}>
    <Path
      fillRule="evenodd"
      fill={fill}
      d="M7 0a7 7 0 1 0 0 14a7 7 0 0 0 0-14zm0 2.8a.7.7 0 0 1 .7.7v3.1l2.1 1.25a.7.7 0 0 1-.72 1.2L6.64 7.6A.7.7 0 0 1 6.3 7V3.5a.7.7 0 0 1 .7-.7z"
    />
  </Svg>
);
