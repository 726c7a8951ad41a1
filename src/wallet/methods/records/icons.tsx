import type { IconProps } from "../../../design/icons/createIcon";
import { Path, Rect, Svg } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";

const { white, gray4, gray8 } = designSystem.colors;

const MethodIcon = (props: IconProps) => <Svg width={20} height={20} viewBox="0 0 20 20" {...props} />;

export const BankIcon = ({ color = "black", ...props }: IconProps) => (
  <MethodIcon {...props}>
    <Path
      fill={color}
      d="M10 1.5 18.5 6v2h-17V6zM3 16.5h14V19H3zM4 9.5h2.2v5.5H4zM8.9 9.5h2.2v5.5H8.9zM13.8 9.5H16v5.5h-2.2z"
    />
  </MethodIcon>
);

export const PayPalIcon = (props: IconProps) => (
  <MethodIcon {...props}>
    <Path fill="#0070E0" d="M7.6 5.5h5.2c3 0 4.6 1.7 4 4.5-.6 3-2.6 4.3-5.6 4.3H9.6L8.8 19H5.3z" />
    <Path fill="#003087" d="M5.2 1.5h5.3c3 0 4.6 1.6 4 4.4-.6 3-2.6 4.3-5.6 4.3H7.3L6.5 15H2.9z" />
  </MethodIcon>
);

export const VenmoIcon = (props: IconProps) => (
  <MethodIcon {...props}>
    <Path
      fill="#008CFF"
      d="M15.4 1.5c.6 1 .9 2 .9 3.3 0 4.1-3.5 9.4-6.3 13.2H4.4L2 2.7l5.3-.5 1.3 10.2c1.2-2 2.7-5 2.7-7.1 0-1.2-.2-2-.5-2.7z"
    />
  </MethodIcon>
);

export const DebitCardIcon = () => (
  <Svg width={24} height={24} viewBox="0 0 24 24">
    <Rect x={2} y={5} width={20} height={14} rx={2.5} fill={white} />
    <Path d="M2 8.5h20v3H2zM5 15h5v1.5H5z" fill={gray8} />
  </Svg>
);

export const PlusIcon = () => (
  <Svg width={24} height={24} viewBox="0 0 24 24">
    <Rect width={24} height={24} rx={5} fill={gray4} />
    <Path d="M12 6.5v11M6.5 12h11" stroke={white} strokeWidth={2} strokeLinecap="round" />
  </Svg>
);

export const BoltIcon = () => (
  <Svg width={10} height={12} viewBox="0 0 10 12">
    <Path d="M6 0 .5 7H4.5L4 12 9.5 5H5.5z" fill={gray8} />
  </Svg>
);
