import type { IconProps } from "../../design/icons/createIcon";
import { Path, Svg } from "../../design/svg/svg";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { Outcome } from "../../foundation/graphql/enumerations";

type Props = IconProps & { color: string; outcome: Outcome };

/** Points up for More and down for Less. */
export const PickArrowIcon = ({ color, outcome, ...props }: Props) => (
  <Svg
    width={16}
    height={16}
    viewBox="0 0 16 16"
    style={outcome === Outcome.More ? common.rotate180 : undefined}
    {...props}
  >
    <Path
      d="M8 2.5v11M3.5 9L8 13.5 12.5 9"
      fill="none"
      stroke={color}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

const line = { fill: "none", strokeWidth: 2, strokeLinecap: "round", strokeLinejoin: "round" } as const;

export const PlusIcon = (props: IconProps) => (
  <Svg width={16} height={16} viewBox="0 0 16 16" {...props}>
    <Path {...line} d="M8 2.5v11M2.5 8h11" stroke={designSystem.colors.gray1} />
  </Svg>
);

export const SwapIcon = (props: IconProps) => (
  <Svg width={16} height={16} viewBox="0 0 16 16" {...props}>
    <Path
      {...line}
      d="M2.5 5h11M10.5 2l3 3-3 3M13.5 11h-11M5.5 8l-3 3 3 3"
      stroke={designSystem.colors.white}
      strokeWidth={1.5}
    />
  </Svg>
);
