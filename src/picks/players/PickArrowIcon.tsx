import { Drawing, type IconProps } from "../../design/icons/Drawing";
import { Path } from "../../design/svg/svg";
import { common } from "../../design/tokens/common";
import { Outcome } from "../../foundation/graphql/enumerations";

type Props = IconProps & { color: string; outcome?: Outcome };

/** An arrow that points down, or up for More. */
export const PickArrowIcon = ({ color, outcome = Outcome.Less, ...props }: Props) => (
  <Drawing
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
  </Drawing>
);
