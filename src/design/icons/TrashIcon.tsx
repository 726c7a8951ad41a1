/*
 * Draws a bin in two parts, a filled lid and a stroked can, that can be coloured separately.
 */
import { Path, Svg } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import type { IconProps } from "./createIcon";

const { gray3 } = designSystem.colors;

/**
 * `fill` colours only the lid and `stroke` only the can, so a new colour for the whole bin needs
 * both.
 */
export const TrashIcon = ({ fill = gray3, stroke = gray3, ...props }: IconProps) => (
  <Svg width={16} height={16} viewBox="0 0 16 16" {...props}>
    <Path
      fill={fill}
      d="M6.25 1h3.5a.75.75 0 0 1 .75.75V2.5h3a.9.9 0 0 1 0 1.8H2.5a.9.9 0 0 1 0-1.8h3v-.75A.75.75 0 0 1 6.25 1z"
    />
    <Path
      d="M3.5 5l.6 8a1.25 1.25 0 0 0 1.25 1.15h5.3A1.25 1.25 0 0 0 11.9 13l.6-8"
      fill="none"
      stroke={stroke}
      strokeWidth={1.75}
      strokeLinejoin="round"
    />
  </Svg>
);
