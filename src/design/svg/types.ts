import type { ComponentProps } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import type { Svg } from "react-native-svg";

/** The root of a drawing, which is laid out like any view. */
export type SvgProps = Omit<ComponentProps<typeof Svg>, "style" | "ref"> & { style?: StyleProp<ViewStyle> };
