import { Path } from "react-native-svg";
import { Drawing, type IconProps } from "../design/icons/Drawing";
import { LOGO_MARK } from "../design/icons/LogoMarkIcon";
import { designSystem } from "../design/tokens/designSystem";

/** The mark and the name beside it. */
export const Wordmark = ({ color = designSystem.colors.gray1, ...props }: IconProps) => (
  <Drawing width={100} height={32} viewBox="0 0 100 32" role="img" aria-label="Kivo" {...props}>
    <Path d={LOGO_MARK} fill={color} transform="translate(-7 -2.4) scale(1.53)" />
    <Path
      d="M32 7v18M45 7L33 17.5M37.5 14L46 25M53 7v18M60 7l7.5 18L75 7M88 7a9 9 0 1 1 0 18a9 9 0 1 1 0-18"
      fill="none"
      stroke={color}
      strokeWidth={4}
    />
  </Drawing>
);
