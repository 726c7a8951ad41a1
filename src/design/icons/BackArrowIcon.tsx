import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

export const BackArrowIcon = (props: IconProps) => (
  <Drawing width={24} height={24} viewBox="0 0 24 24" {...props}>
    <Path
      d="M20 12H4.5M11 5.5L4.5 12l6.5 6.5"
      fill="none"
      stroke={designSystem.colors.gray1}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Drawing>
);
