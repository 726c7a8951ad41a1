import type { ViewStyle } from "react-native";

/** The style that draws a whole page at a scale. */
export type PageScale = (scale: number) => ViewStyle | undefined;
