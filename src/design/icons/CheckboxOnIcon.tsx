import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

export const CheckboxOnIcon = (props: IconProps) => (
  <Drawing width={18} height={18} viewBox="0 0 18 18" {...props}>
    <Path
      fillRule="evenodd"
      fill={designSystem.colors.gray1}
      d="M0 0h18v18H0zM7.5 14L15 6.5 13.6 5.1 7.5 11.2 4.4 8.1 3 9.5z"
    />
  </Drawing>
);
