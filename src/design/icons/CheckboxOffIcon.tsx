import { Rect } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

export const CheckboxOffIcon = (props: IconProps) => (
  <Drawing width={18} height={18} viewBox="0 0 18 18" {...props}>
    <Rect x={1} y={1} width={16} height={16} fill="none" stroke={designSystem.colors.gray3} strokeWidth={2} />
  </Drawing>
);
