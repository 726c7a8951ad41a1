import type { ComponentProps } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { Svg } from "react-native-svg";

/** What an icon takes besides its colours: every property of a drawing, laid over the icon's own. */
export type IconProps = Omit<ComponentProps<typeof Svg>, "style" | "ref"> & { style?: StyleProp<ViewStyle> };

/** The canvas of a vector drawing. The kit's own takes only lists as `style` in the browser. */
export const Drawing = ({ style, ...props }: IconProps) => <Svg {...props} style={[style]} />;
