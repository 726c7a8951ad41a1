import type { ViewStyle } from "react-native";

/** On phones the web view zooms the page itself, so no style is needed. */
export const getPageScaleStyle = (_scale: number): ViewStyle | undefined => undefined;
