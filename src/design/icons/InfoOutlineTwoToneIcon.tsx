import { Circle, Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

type Props = IconProps & { size?: number; fillColor?: string };

export const InfoOutlineTwoToneIcon = ({
  size = 16,
  color = designSystem.colors.gray2,
  fillColor = "#8E979C",
  ...props
}: Props) => (
  <Drawing width={size} height={size} viewBox="0 0 16 16" {...props}>
    <Circle cx={8} cy={8} r={7.25} fill="none" stroke={color} strokeWidth={1.5} />
    <Path
      fill={fillColor}
      d="M8 4a.95.95 0 1 1 0 1.9A.95.95 0 0 1 8 4zm0 3a.75.75 0 0 1 .75.75v3.5a.75.75 0 0 1-1.5 0v-3.5A.75.75 0 0 1 8 7z"
    />
  </Drawing>
);
