import { Svg } from "../svg/svg";
import type { SvgProps } from "../svg/types";

/** What an icon takes besides its colours: every property of a drawing, laid over the icon's own. */
export type IconProps = SvgProps;

/** The canvas of an icon. */
export const Drawing = (props: IconProps) => <Svg {...props} />;
