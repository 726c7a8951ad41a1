import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

type Props = IconProps & {
  /** With a line through it: what shows can be hidden. */
  isCrossed?: boolean;
};

export const EyeIcon = ({ color = designSystem.colors.gray1, isCrossed = false, ...props }: Props) => (
  <Drawing width={24} height={24} viewBox="0 0 24 24" {...props}>
    <Path
      d={`M2.5 12s3.5-6.5 9.5-6.5 9.5 6.5 9.5 6.5-3.5 6.5-9.5 6.5S2.5 12 2.5 12zM12 15a3 3 0 1 0 0-6 3 3 0 0 0 0 6z${isCrossed ? "M4 20 20 4" : ""}`}
      fill="none"
      stroke={color}
      strokeWidth={1.5}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Drawing>
);
