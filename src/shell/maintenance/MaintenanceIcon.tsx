import { Drawing } from "../../design/icons/Drawing";
import { LOGO_MARK } from "../../design/icons/LogoMarkIcon";
import { Circle, G, Path } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";

const { gray1, gray6 } = designSystem.colors;

const WRENCH =
  "M22.7 19l-9.1-9.1c.9-2.3.4-5-1.5-6.9-2-2-5-2.4-7.4-1.3L9 6 6 9 1.6 4.7C.4 7.1.9 10.1 2.9 12.1c1.9 1.9 4.6 2.4 6.9 1.5l9.1 9.1c.4.4 1 .4 1.4 0l2.3-2.3c.5-.4.5-1.1.1-1.4z";

/** A bolt cut by a wrench. */
export const MaintenanceIcon = () => (
  <Drawing width={80} height={80} viewBox="0 0 80 80" aria-hidden>
    <Circle cx={40} cy={40} r={40} fill={gray6} />
    <Path d={LOGO_MARK} fill={gray1} transform="translate(-1.4 -1.4) scale(3.45)" />
    <G transform="translate(26 26) scale(1.17)">
      <Path d={WRENCH} fill={gray1} stroke={gray6} strokeWidth={6} strokeLinejoin="round" />
      <Path d={WRENCH} fill={gray1} />
    </G>
  </Drawing>
);
