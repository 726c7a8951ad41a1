import { Drawing } from "../../../design/icons/Drawing";
import { Path, Rect } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";

const { white, gray4, gray8 } = designSystem.colors;

export const DebitCardIcon = () => (
  <Drawing width={24} height={24} viewBox="0 0 24 24">
    <Rect x={2} y={5} width={20} height={14} rx={2.5} fill={white} />
    <Path d="M2 8.5h20v3H2zM5 15h5v1.5H5z" fill={gray8} />
  </Drawing>
);

export const PlusIcon = () => (
  <Drawing width={24} height={24} viewBox="0 0 24 24">
    <Rect width={24} height={24} rx={5} fill={gray4} />
    <Path d="M12 6.5v11M6.5 12h11" stroke={white} strokeWidth={2} strokeLinecap="round" />
  </Drawing>
);

export const BoltIcon = () => (
  <Drawing width={10} height={12} viewBox="0 0 10 12">
    <Path d="M6 0 .5 7H4.5L4 12 9.5 5H5.5z" fill={gray8} />
  </Drawing>
);
