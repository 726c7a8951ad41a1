import { Circle, Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

export const InfoOutlineIcon = ({ color = designSystem.colors.gray2, ...props }: IconProps) => (
  <Drawing width={22} height={22} viewBox="0 0 22 22" {...props}>
    <Circle cx={11} cy={11} r={9.75} fill="none" stroke={color} strokeWidth={2.5} />
    <Path
      fill={color}
      d="M11 5.2a1.4 1.4 0 1 1 0 2.8a1.4 1.4 0 0 1 0-2.8zm0 4.2a1.25 1.25 0 0 1 1.25 1.25v4.6a1.25 1.25 0 0 1-2.5 0v-4.6A1.25 1.25 0 0 1 11 9.4z"
    />
  </Drawing>
);
