import { filledIcon, type IconProps } from "../../design/icons/createIcon";
import { Rect, Svg } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";

/** Marks Perfect play. */
export const SparklesIcon = filledIcon(
  "M10 4.5c.9 4.6 2.4 6.1 7 7-4.6.9-6.1 2.4-7 7-.9-4.6-2.4-6.1-7-7 4.6-.9 6.1-2.4 7-7zM18.5 2c.4 2.1 1.1 2.8 3.2 3.2-2.1.4-2.8 1.1-3.2 3.2-.4-2.1-1.1-2.8-3.2-3.2 2.1-.4 2.8-1.1 3.2-3.2zM18.5 15.6c.4 2.1 1.1 2.8 3.2 3.2-2.1.4-2.8 1.1-3.2 3.2-.4-2.1-1.1-2.8-3.2-3.2 2.1-.4 2.8-1.1 3.2-3.2z",
  [24, 24],
  "gray1",
);

/** Marks Dynamic play. */
export const LightningIcon = filledIcon("M13.6 2.5L4.5 14.2h6.1l-1.2 8.3 9.6-12.2h-6.3z", [24, 25], "purple1");

export const EdgeComboIcon = ({ color = designSystem.colors.gray8, ...props }: IconProps) => (
  <Svg width={20} height={20} viewBox="0 0 20 20" {...props}>
    <Rect x={1.5} y={6.5} width={10} height={7} rx={3.5} fill="none" stroke={color} strokeWidth={2} />
    <Rect x={8.5} y={6.5} width={10} height={7} rx={3.5} fill="none" stroke={color} strokeWidth={2} />
  </Svg>
);
