import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

/** A magnifying glass. */
export const SearchIcon = ({ color = designSystem.colors.gray2, ...props }: IconProps) => (
  <Drawing width={20} height={20} viewBox="0 0 20 20" {...props}>
    <Path
      d="M8.75 14.5a5.75 5.75 0 1 0 0-11.5 5.75 5.75 0 0 0 0 11.5zM13 13l4 4"
      fill="none"
      stroke={color}
      strokeWidth={1.75}
      strokeLinecap="round"
    />
  </Drawing>
);
