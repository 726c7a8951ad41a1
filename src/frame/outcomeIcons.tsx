import type { IconProps } from "../design/icons/createIcon";
import { Circle, Path, Svg } from "../design/svg/svg";
import { designSystem } from "../design/tokens/designSystem";

export const ErrorIcon = (props: IconProps) => (
  <Svg width={80} height={80} viewBox="0 0 80 80" {...props}>
    <Circle cx={40} cy={40} r={40} fill={designSystem.colors.red} />
    <Path
      d="M40 21v24M40 57.5v.01"
      stroke={designSystem.colors.gray8}
      strokeWidth={6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

export const SuccessIcon = (props: IconProps) => (
  <Svg width={80} height={80} viewBox="0 0 80 80" {...props}>
    <Circle cx={40} cy={40} r={40} fill={designSystem.colors.white} />
    <Path
      d="M25 41.5l10.5 10.5L56 30"
      fill="none"
      stroke="black"
      strokeWidth={6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
