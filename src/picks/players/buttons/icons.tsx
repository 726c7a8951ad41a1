import { Drawing, type IconProps } from "../../../design/icons/Drawing";
import { Path } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";

const line = { fill: "none", strokeWidth: 2, strokeLinecap: "round", strokeLinejoin: "round" } as const;

export const PlusIcon = (props: IconProps) => (
  <Drawing width={16} height={16} viewBox="0 0 16 16" {...props}>
    <Path {...line} d="M8 2.5v11M2.5 8h11" stroke={designSystem.colors.gray1} />
  </Drawing>
);

export const SwapIcon = (props: IconProps) => (
  <Drawing width={16} height={16} viewBox="0 0 16 16" {...props}>
    <Path
      {...line}
      d="M2.5 5h11M10.5 2l3 3-3 3M13.5 11h-11M5.5 8l-3 3 3 3"
      stroke={designSystem.colors.white}
      strokeWidth={1.5}
    />
  </Drawing>
);
