import { Drawing, type IconProps } from "../design/icons/Drawing";
import { LOGO_MARK } from "../design/icons/LogoMarkIcon";
import { Circle, G, Path } from "../design/svg/svg";
import { designSystem } from "../design/tokens/designSystem";

const { gray1, gray6, successGreen } = designSystem.colors;

/** A badge with a heart beside our own mark. */
export const LogoRG = (props: IconProps) => (
  <Drawing width={73} height={40} viewBox="0 0 73 40" {...props}>
    <Circle cx={19} cy={20} r={18} fill={gray1} />
    <Path fill={successGreen} d="M19 30.5l-8.6-8.6a5.6 5.6 0 0 1 7.9-7.9l.7.7l.7-.7a5.6 5.6 0 0 1 7.9 7.9z" />
    <Path fill={gray6} d="M36 9.46a20 20 0 1 1 0 21.08a20 20 0 0 0 0-21.08z" />
    <G transform="translate(39 6) scale(1.167)">
      <Path fill={gray1} d={LOGO_MARK} />
    </G>
  </Drawing>
);
