import { Drawing, type IconProps } from "../../design/icons/Drawing";
import { Rect } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";

/** Two links of a chain. */
export const EdgeComboIcon = ({ color = designSystem.colors.gray8, ...props }: IconProps) => (
  <Drawing width={20} height={20} viewBox="0 0 20 20" {...props}>
    <Rect x={1.5} y={6.5} width={10} height={7} rx={3.5} fill="none" stroke={color} strokeWidth={2} />
    <Rect x={8.5} y={6.5} width={10} height={7} rx={3.5} fill="none" stroke={color} strokeWidth={2} />
  </Drawing>
);
