import { Drawing, type IconProps } from "../design/icons/Drawing";
import { LOGO_MARK } from "../design/icons/LogoMarkIcon";
import { G, Path } from "../design/svg/svg";
import { designSystem } from "../design/tokens/designSystem";
import { Word } from "./wordmark/Word";

/** The mark and the name beside it. */
export const Wordmark = ({ color = designSystem.colors.gray1, ...props }: IconProps) => (
  <Drawing width={100} height={32} viewBox="0 0 100 32" role="img" aria-label="Kivo" {...props}>
    <Path d={LOGO_MARK} fill={color} transform="translate(-7 -2.4) scale(1.53)" />
    <G transform="translate(28 4) scale(1.2)">
      <Word word="KIVO" fill={String(color)} />
    </G>
  </Drawing>
);
